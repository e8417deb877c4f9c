using Mirevale.Data.Records;
using Mirevale.Gameplay;

namespace Mirevale.Tests.Maps;

public class MapPlayTests
{
    /// <summary>A run-up, and a flag where he flies.</summary>
    [Fact]
    public void A_small_map_is_played_and_won_which_its_record_tells()
    {
        using Play play = Play.Start();
        play.PlayMap("""{ "Type": 6, "Pos": "vec2(30,8)" }, { "Type": 4, "Pos": "vec2(47,13.5)" }""");
        play.Wait(1);
        play.Hold(Key.Space, 1);
        play.Until(() => Clock.Scale < 0.1, within: 5);
        play.Hold(Key.Space, 0.1);
        play.Until(() => GameSystem.inst.Result == GameResult.Win, within: 6);
        OnlineLevelData record = Assert.Single(Game.Data.Gameplay.OnlineLevels);
        Assert.Equal((1, 1), (record.Attempts, record.Wins));
        Assert.InRange(record.BestTime, 0.1f, 6);
    }

    [Fact]
    public void A_map_without_a_start_says_so_and_leads_to_the_menu()
    {
        using Play play = Play.Start();
        play.Allow("FailedToLoadMap");
        play.PlayMap("""{ "Type": 4 }""");
        play.Wait(1);
        Assert.EndsWith("There is no start in this map.", Scenes.First<MessageScreen>()!.MessageText.Text);
        play.Tap("OK");
        play.Until(() => Game.IsMenu);
    }
}
