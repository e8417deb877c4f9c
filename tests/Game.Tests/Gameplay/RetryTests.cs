using Mirevale.Gameplay;
using Mirevale.Gameplay.Roles;
using Mirevale.Progression.Levels;
using Mirevale.Ui.Screens;

namespace Mirevale.Tests.Gameplay;

/// <summary>Checks that players can play on within seconds by just pressing Space. Loading times don't count.</summary>
public class RetryTests
{
    const double MaxWaitSeconds = 4;

    static SPController Ragdoll => SPlayer.instance.controller.physicsController;

    /// <summary>Presses Space as early as possible, so the player jumps too short. This is the most common mistake.</summary>
    [Theory]
    [InlineData("Level01")]
    [InlineData("Level10")]
    [InlineData("Level12")]
    public void Players_who_miss_can_soon_jump_again(string level)
    {
        using Play play = Play.Start(level);
        play.Until(() => Game.gameMode is { IsRunning: true });
        var waits = new List<double>();
        MeasureSecondsUntil(play, static () => LevelController.instance.StagesLeftThisRound > 0);
        while (waits.Count < 3)
        {
            play.Until(static () => Ragdoll.isGrounded || Ragdoll.IsInFluid || LevelController.instance.CurrentStage.Value != null);
            waits.Add(MeasureSecondsUntil(play, static () => LevelController.instance.CurrentStage.Value != null) + MeasureSecondsUntil(play, static () => LevelController.instance.CurrentStage.Value == null));
        }
        Assert.All(waits, static wait => Assert.InRange(wait, 0, MaxWaitSeconds));
    }

    [Fact]
    public void The_next_level_starts_soon_after_a_win()
    {
        using Play play = Play.Start("Level01");
        play.Until(() => Game.gameMode is { IsRunning: true });
        Game.Data.Other.LastCollectDailyTime = Clock.UtcNow;   // otherwise, the daily reward would open first
        GameSystem.inst.EndGameplay(GameResult.Win, new());
        Assert.InRange(MeasureSecondsUntil(play, static () => Game.CurrentSceneName != "Level01" && LevelInfo.IsNumbered(Game.CurrentSceneName)), 0, MaxWaitSeconds);
    }

    static double MeasureSecondsUntil(Play play, Func<bool> condition)
    {
        double seconds = 0;
        for (int frame = 0; !condition(); frame++)
        {
            Assert.InRange(seconds, 0, 20);
            if (frame % 12 is 0 or 6)
                Input.Queue.SetKey(Key.Space, frame % 12 == 0);
            play.Frames(1);
            if (!LoadingScreen.Inst.RootGroup.Object.Active)
                seconds += Clock.RealDelta;
        }
        return seconds;
    }
}
