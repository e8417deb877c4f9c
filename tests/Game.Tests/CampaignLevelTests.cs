using Mirevale.LevelObjects.Scripts.Jungle;

namespace Mirevale.Tests;

/// <summary>Wins each level of the campaign, as somebody who has understood it.</summary>
public class CampaignLevelTests
{
    static readonly (int Seed, int Rate)[] Ways = [(1, 60), (1, 30)];

    public static IEnumerable<object[]> Plays =>
        from file in Directory.GetFiles(PlayTests.Folder(), "Campaign_*.txt").Order()
        from way in Ways
        select new object[] { Path.GetFileNameWithoutExtension(file), way.Seed, way.Rate };

    [Theory]
    [MemberData(nameof(Plays))]
    public void Wins(string level, int seed, int rate)
    {
        using Play play = Play.Start(new StartOptions { Scene = level, Seed = seed, FrameRate = rate, DeveloperMode = true });
        PlayTests.Win(play);
    }

    [Fact]
    public void The_hat_sleeps_on_while_the_player_waits()
    {
        using Play play = Play.Start("Campaign_Jungle_Camp");
        play.Until(static () => Game.gameMode is { IsRunning: true });
        play.Wait(8);
        Assert.Equal(SCondition.alive, Scenes.First<Sleeper>()!.Figure.condition);
    }
}
