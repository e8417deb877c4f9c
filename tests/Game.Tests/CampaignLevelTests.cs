using Mirevale.LevelObjects.Scripts.Jungle;

namespace Mirevale.Tests;

/// <summary>Wins every campaign level with a script.</summary>
public class CampaignLevelTests
{
    static readonly (int Seed, int Rate)[] Variants = [(1, 60), (1, 30)];

    public static IEnumerable<object[]> Plays =>
        from file in Directory.GetFiles(Path.Combine(PlaythroughTests.GetScriptFolder(), "../../../content/Levels"), "Campaign_*.scene.json").Order()
        from variant in Variants
        select new object[] { Path.GetFileName(file).Split('.')[0], variant.Seed, variant.Rate };

    [Theory]
    [MemberData(nameof(Plays))]
    public void Scripts_win_every_level(string level, int seed, int frameRate)
    {
        using Play play = Play.Start(new StartOptions { Scene = level, Seed = seed, FrameRate = frameRate, DeveloperMode = true });
        PlaythroughTests.Win(play);
    }

    [Fact]
    public void The_sleeping_enemy_survives_while_the_player_waits()
    {
        using Play play = Play.Start("Campaign_Jungle_Camp");
        play.Until(static () => Game.gameMode is { IsRunning: true });
        play.Wait(8);
        Assert.Equal(SCondition.alive, Scenes.First<Sleeper>()!.Figure.condition);
    }
}
