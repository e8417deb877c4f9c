using Mirevale.Equipment.Weapons;
using Mirevale.Gameplay;
using Mirevale.Gameplay.Roles;
using Mirevale.Hud;
using Mirevale.Hud.Widgets;
using Mirevale.Tests.Hud;

namespace Mirevale.Tests.Gameplay;

public class ReachabilityTests
{
    static GameplayUI Hud => GameplayUI.inst;
    static SController Figure => LevelController.instance.Player.controller;

    /// <summary>Also with a flamethrower on his back, which doesn't burn.</summary>
    [Fact]
    public void Whoever_can_walk_into_the_next_stage_is_told_to_get_up()
    {
        using Play play = TestLevel.Open();
        WeaponCommands.Take("Flamethrower_0", "None");
        Assets.Get<Template>("Prefabs/Stages/JumpEnter")!.Create().Position = new(7, 0);
        TestLevel.LeaveStage();
        Figure.PerformRunJump(new());
        play.Wait(0.1);
        Figure.SetOrientation(SOrientation.left);   // it lies before him
        play.Until(() => Hud.RagdollControls.StandupHint.ActiveInScene);
        Assert.False(Hud.StuckAdvisor.Hint.ActiveInScene);
        play.Tap("Get up");
        play.Until(() => Figure.RagdollState.Value == StickRagdollState.Walk);
    }

    /// <summary>A fence parts him from the one on his right, and a slope from the one behind him.</summary>
    [Theory, InlineData("Level08", 1.5f, 0, -1.7f, 0, SOrientation.left), InlineData("Level23", 75, -14.6f, 72.5f, -14.25f, SOrientation.right)]
    public void Whoever_gets_up_walks_to_the_flag_that_he_can_reach(string level, float x, float y, float flagX, float flagY, SOrientation side)
    {
        using Play play = Play.Start(level);
        play.Until(() => Game.gameMode is { IsRunning: true });
        GameSystem.inst.Flags.MinBy(static flag => MathF.Abs(flag.Object.Position.X))!.Object.Position = new(flagX, flagY);
        TestLevel.LeaveStage();
        Figure.PerformRunJump(new());
        Vector2 way = new Vector2(x, y + 1) - Figure.GetCurrentRootT().Position;
        Figure.physicsController.LimbsRbAction(limb => limb.Object.Position += way);
        play.Wait(0.5);
        play.Hold(Key.Up, 0.1);
        Assert.Equal(side, Figure.Orientation);
    }

    /// <summary>On the jetty, far from the first one. There is only the sea before him.</summary>
    [Fact]
    public void Whoever_has_left_a_flag_out_turns_back_at_the_last()
    {
        using Play play = Play.Start("Level03");
        play.Until(() => Game.gameMode is { IsRunning: true });
        TestLevel.LeaveStage();
        Figure.PerformRunJump(new());
        Vector2 way = new Vector2(48, -19) - Figure.GetCurrentRootT().Position;
        Figure.physicsController.LimbsRbAction(limb => limb.Object.Position += way);
        play.Wait(0.5);
        play.Hold(Key.Up, 0.1);
        play.Until(() => GameSystem.inst.Flags.Any(static flag => flag.IsActivated));
        play.Wait(5);
        Assert.Equal(SCondition.alive, Figure.condition);
    }

    [Fact]
    public void Whoever_beats_the_last_foe_behind_him_looks_there_as_he_wins()
    {
        using Play play = TestLevel.Open();
        TestLevel.LeaveStage();
        Figure.PerformRunJump(new());
        play.Wait(1);
        play.Hold(Key.Up, 0.1);
        GameSystem.inst.Objectives.RemoveAll(static objective => objective.Type != LevelObjectiveType.EnemiesKilled);
        GameSystem.inst.RemainingEnemies.First().controller.Die();
        Figure.SetOrientation(SOrientation.left);
        GameSystem.inst.RemainingEnemies.Single().controller.Die();
        play.Wait(0.5);
        Assert.Equal((GameResult.Win, SOrientation.left), (GameSystem.inst.Result, Figure.Orientation));
    }

    /// <summary>All his shots went into it.</summary>
    [Fact]
    public void Whoever_lies_behind_cover_is_told_to_get_up_before_he_shoots()
    {
        using Play play = Play.Start("Level15");
        play.Until(() => Game.gameMode is { IsRunning: true });
        TestLevel.LeaveStage();
        Figure.PerformRunJump(new() { jumpAngle = 130, speedPercent = 0.1f });
        Figure.life.isInvulnerable = true;
        Vector2 foe = GameSystem.inst.RemainingEnemies.Select(static foe => foe.controller.GetCurrentRootT().Position).MinBy(static place => MathF.Abs(place.X - 36));
        Vector2 way = foe - new Vector2(3.5f, 0.5f) - Figure.GetCurrentRootT().Position;
        Figure.physicsController.LimbsRbAction(limb => limb.Object.Position += way);
        Scenes.Active.Add(new SceneObject("chest", foe - new Vector2(1.5f, 0.3f)) { new Collider(Shape.Box(0.6f, 1.2f)) });
        play.Until(() => Hud.StuckAdvisor.Advice != Advice.None);
        Assert.Equal(Advice.GetUp, Hud.StuckAdvisor.Advice);
    }

    /// <summary>Far over the plush to a flag, from the bricks on to the hay, and down a roof to the last foe.</summary>
    [Theory, InlineData("Level24", 42, -6, 52), InlineData("Level18", 46, 0, 50), InlineData("Level15", 42, -6.2f, 47)]
    public void Whoever_can_walk_to_what_is_left_is_told_to_get_up_and_gets_there(string level, float x, float y, float goal)
    {
        using Play play = Play.Start(level);
        play.Until(() => Game.gameMode is { IsRunning: true });
        TestLevel.LeaveStage();
        Figure.PerformRunJump(new() { jumpAngle = 130, speedPercent = 0.3f });
        Figure.life.isInvulnerable = true;
        foreach (SEnemy foe in GameSystem.inst.RemainingEnemies.OrderBy(static foe => foe.Object.Position.X).SkipLast(1).ToList())
            foe.controller.Die();
        Vector2 way = new Vector2(x, y + 1) - Figure.GetCurrentRootT().Position;
        Figure.physicsController.LimbsRbAction(limb => limb.Object.Position += way);
        play.Until(() => Hud.StuckAdvisor.IsStuck);
        Assert.Equal(Advice.GetUp, Hud.StuckAdvisor.Advice);
        play.Hold(Key.Space, 0.1);
        play.Until(() => Figure.GetCurrentRootT().Position.X > goal, within: 20);
    }
}
