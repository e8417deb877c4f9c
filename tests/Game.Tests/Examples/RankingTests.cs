using Mirevale.Ui.Screens;

namespace Mirevale.Tests.Examples;

public class RankingTests
{
    [Fact]
    public void Search_finds_players_by_name()
    {
        using Play play = Play.Start();
        ScreenManager.inst.Create(new RankingScreenData { Players = ["anna", "ben"] });
        play.Wait(1);
        play.Tap("Search");
        play.Type("be");
        play.Frames(2);
        Assert.Equal("ben", Scenes.First<RankingScreen>()!.Rows.GetInChildren<Label>()!.Text);
    }
}
