using Mirevale.Gameplay;
using Mirevale.Gameplay.Roles;
using Mirevale.Gameplay.Stages;
using Mirevale.LevelObjects.Goals;
using Mirevale.Tests.Hud;

namespace Mirevale.Tests.LevelObjects.Goals;

public class ObjectiveTests
{
    [Fact]
    public void Flags_and_triggers_complete_their_objectives_after_a_delay()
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

    /// <summary>This happens when the player's car is parked next to a flag.</summary>
    [Fact]
    public void A_flag_touched_before_the_start_counts_once_the_player_sets_off()
    {
        using Play play = TestLevel.Open();
        LevelObjective flags = GameSystem.inst.GetObjective(LevelObjectiveType.FlagsCollected)!;
        GameSystem.inst.Flags[0].ActivateFlag();
        play.Wait(0.5);
        Assert.Equal(0, flags.Current.Value);
        TestLevel.LeaveStage();
        Assert.Equal(1, flags.Current.Value);
    }

    /// <summary>The next stage can't be entered while one of its enemies is alive.</summary>
    [Fact]
    public void Players_walk_back_to_an_enemy_they_have_skipped()
    {
        using Play play = Play.Start("Campaign_Jungle_Treetops");
        play.Until(() => Game.gameMode is { IsRunning: true });
        play.Frames(2);
        Assert.Equal([SOrientation.right, SOrientation.left], new[] { 0f, 36 }.Select(GameSystem.inst.GetWalkDirection));
        foreach (SEnemy enemy in GameSystem.inst.RemainingEnemies.Where(static enemy => enemy.Object.Position.X < 36).ToList())
            enemy.controller.Die();
        play.Frames(2);
        Assert.Equal(SOrientation.right, GameSystem.inst.GetWalkDirection(36));
    }
}
