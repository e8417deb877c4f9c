using Mirevale.Gameplay;
using Mirevale.Gameplay.Roles;
using Mirevale.Gameplay.Stages;
using Mirevale.LevelObjects.Goals;
using Mirevale.Tests.Hud;

namespace Mirevale.Tests.LevelObjects.Goals;

public class ObjectiveTests
{
    [Fact]
    public void The_level_hears_of_a_touched_flag_and_a_triggered_goal_a_moment_later()
    {
        using Play play = Play.Start("Test_Objectives");
        play.Until(() => Game.gameMode is { IsRunning: true });
        GameSystem level = GameSystem.inst;
        GameFlag flag = level.Flags[0], other = level.Flags[1];
        (LevelObjective flags, LevelObjective triggers) = (level.GetObjective(LevelObjectiveType.FlagsCollected)!, level.GetObjective(LevelObjectiveType.TriggerActivated)!);
        LevelController.instance.CurrentStage.Value!.State.Value = StageState.AfterStart;
        SPlayer.instance.controller.PerformRunJump(new());
        other.activateMask = default;
        flag.Object.Position = other.Object.Position = default;
        play.Until(() => flag.IsActivated, within: 0.5);

        Clock.SlowMotionScale = 0.05f;
        play.Wait(3.5);
        Assert.Equal(0, flags.Current.Value);
        play.Wait(1);
        Assert.Equal(1, flags.Current.Value);
        Assert.False(other.IsActivated);

        var goal = Scenes.First<ObjectiveTrigger>()!;
        goal.Delay = 2;
        goal.Activate();
        play.Wait(1.9);
        Assert.Equal(0, triggers.Current.Value);
        play.Wait(0.2);
        Assert.Equal(1, triggers.Current.Value);
    }

    /// <summary>Such as one at which his car stands.</summary>
    [Fact]
    public void A_flag_that_he_touches_before_his_start_counts_when_he_is_off()
    {
        using Play play = Playing.Open();
        LevelObjective flags = GameSystem.inst.GetObjective(LevelObjectiveType.FlagsCollected)!;
        GameSystem.inst.Flags[0].ActivateFlag();
        play.Wait(0.5);
        Assert.Equal(0, flags.Current.Value);
        Playing.SetOff();
        Assert.Equal(1, flags.Current.Value);
    }

    /// <summary>The next stage takes nobody as long as one of its foes lives.</summary>
    [Fact]
    public void Whoever_has_jumped_over_a_foe_whom_he_has_to_beat_walks_back_to_him()
    {
        using Play play = Play.Start("Campaign_Jungle_Treetops");
        play.Until(() => Game.gameMode is { IsRunning: true });
        play.Frames(2);
        Assert.Equal([SOrientation.right, SOrientation.left], new[] { 0f, 36 }.Select(GameSystem.inst.GetWalkDirection));
        foreach (SEnemy foe in GameSystem.inst.RemainingEnemies.Where(static foe => foe.Object.Position.X < 36).ToList())
            foe.controller.Die();
        play.Frames(2);
        Assert.Equal(SOrientation.right, GameSystem.inst.GetWalkDirection(36));
    }
}
