using Mirevale.Gameplay;
using Mirevale.Gameplay.Roles;
using Mirevale.Progression.Levels;
using Mirevale.Ui.Screens;

namespace Mirevale.Tests.Gameplay;

/// <summary>Nobody who wants to go on has to wait, or to look for another key than the space bar. Real seconds, without those of loading.</summary>
public class NextThrowTests
{
    const double Patience = 4;

    static SPController Body => SPlayer.instance.controller.physicsController;

    /// <summary>As short as can be, so he falls where to fall is the usual mistake.</summary>
    [Theory]
    [InlineData("Level01")]
    [InlineData("Level10")]
    [InlineData("Level12")]
    public void Whoever_misses_is_soon_thrown_again(string level)
    {
        using Play play = Play.Start(level);
        play.Until(() => Game.gameMode is { IsRunning: true });
        var waits = new List<double>();
        SecondsUntil(play, static () => LevelController.instance.StagesLeftThisRound > 0);
        while (waits.Count < 3)
        {
            play.Until(static () => Body.isGrounded || Body.IsInFluid || LevelController.instance.CurrentStage.Value != null);
            waits.Add(SecondsUntil(play, static () => LevelController.instance.CurrentStage.Value != null) + SecondsUntil(play, static () => LevelController.instance.CurrentStage.Value == null));
        }
        Assert.All(waits, static wait => Assert.InRange(wait, 0, Patience));
    }

    [Fact]
    public void From_a_win_it_is_not_far_to_the_next_level()
    {
        using Play play = Play.Start("Level01");
        play.Until(() => Game.gameMode is { IsRunning: true });
        Game.Data.Other.LastCollectDailyTime = Clock.UtcNow;   // else a present comes first
        GameSystem.inst.EndGameplay(GameResult.Win, new());
        Assert.InRange(SecondsUntil(play, static () => Game.CurrentSceneName != "Level01" && LevelInfo.IsNumbered(Game.CurrentSceneName)), 0, Patience);
    }

    static double SecondsUntil(Play play, Func<bool> condition)
    {
        double seconds = 0;
        for (int frame = 0; !condition(); frame++)
        {
            Assert.InRange(seconds, 0, 20);
            if (frame % 12 is 0 or 6)
                Input.Queue.Press(Key.Space, frame % 12 == 0);
            play.Frames(1);
            if (!LoadingScreen.Inst.RootGroup.Object.Active)
                seconds += Clock.RealDelta;
        }
        return seconds;
    }
}
