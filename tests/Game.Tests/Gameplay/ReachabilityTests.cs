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
    static SController Player => LevelController.instance.Player.controller;

    /// <summary>A flamethrower the player carries must not be mistaken for a fire in the way.</summary>
    [Fact]
    public void Players_who_can_walk_to_the_next_stage_are_told_to_get_up()
    {
        using Play play = TestLevel.Open();
        WeaponCommands.Take("Flamethrower_0", "None");
        Assets.Get<Template>("Prefabs/Stages/JumpEnter")!.Create().Position = new(7, 0);
        TestLevel.LeaveStage();
        Player.PerformRunJump(new());
        play.Wait(0.1);
        Player.SetOrientation(SOrientation.left);   // puts the flamethrower between the player and the stage
        play.Until(() => Hud.RagdollControls.StandupHint.ActiveInScene);
        Assert.False(Hud.StuckAdvisor.Hint.ActiveInScene);
        play.Tap("Get up");
        play.Until(() => Player.RagdollState.Value == StickRagdollState.Walk);
    }

    /// <summary>In the first level, another flag is closer, but behind a fence. In the second one, the flag is up a slope.</summary>
    [Theory, InlineData("Level08", 1.5f, 0, -1.7f, 0, SOrientation.left), InlineData("Level23", 75, -14.6f, 72.5f, -14.25f, SOrientation.left)]
    public void Players_who_get_up_walk_towards_a_reachable_flag(string level, float x, float y, float flagX, float flagY, SOrientation orientation)
    {
        using Play play = Play.Start(level);
        play.Until(() => Game.gameMode is { IsRunning: true });
        GameSystem.inst.Flags.MinBy(static flag => MathF.Abs(flag.Object.Position.X))!.Object.Position = new(flagX, flagY);
        TestLevel.LeaveStage();
        Player.PerformRunJump(new());
        Vector2 offset = new Vector2(x, y + 1) - Player.GetCurrentRootT().Position;
        Player.physicsController.LimbsRbAction(limb => limb.Object.Position += offset);
        play.Wait(0.5);
        play.Hold(Key.Up, 0.1);
        Assert.Equal(orientation, Player.Orientation);
    }

    /// <summary>The player is at the end of a jetty, with nothing but the sea ahead.</summary>
    [Fact]
    public void Players_who_missed_a_flag_walk_back_to_it()
    {
        using Play play = Play.Start("Level03");
        play.Until(() => Game.gameMode is { IsRunning: true });
        TestLevel.LeaveStage();
        Player.PerformRunJump(new());
        Vector2 offset = new Vector2(48, -19) - Player.GetCurrentRootT().Position;
        Player.physicsController.LimbsRbAction(limb => limb.Object.Position += offset);
        play.Wait(0.5);
        play.Hold(Key.Up, 0.1);
        play.Until(() => GameSystem.inst.Flags.Any(static flag => flag.IsActivated));
        play.Wait(5);
        Assert.Equal(SCondition.alive, Player.condition);
    }

    [Fact]
    public void Winners_keep_facing_the_last_enemy_behind_them()
    {
        using Play play = TestLevel.Open();
        TestLevel.LeaveStage();
        Player.PerformRunJump(new());
        play.Wait(1);
        play.Hold(Key.Up, 0.1);
        GameSystem.inst.Objectives.RemoveAll(static objective => objective.Type != LevelObjectiveType.EnemiesKilled);
        GameSystem.inst.RemainingEnemies.First().controller.Die();
        Player.SetOrientation(SOrientation.left);
        GameSystem.inst.RemainingEnemies.Single().controller.Die();
        play.Wait(0.5);
        Assert.Equal((GameResult.Win, SOrientation.left), (GameSystem.inst.Result, Player.Orientation));
    }

    /// <summary>Players who shoot from behind cover would only hit the cover.</summary>
    [Fact]
    public void Players_behind_cover_are_told_to_get_up_first()
    {
        using Play play = Play.Start("Level15");
        play.Until(() => Game.gameMode is { IsRunning: true });
        TestLevel.LeaveStage();
        Player.PerformRunJump(new() { jumpAngle = 130, speedPercent = 0.1f });
        Player.life.isInvulnerable = true;
        Vector2 enemy = GameSystem.inst.RemainingEnemies.Select(static enemy => enemy.controller.GetCurrentRootT().Position).MinBy(static position => MathF.Abs(position.X - 36));
        Vector2 offset = enemy - new Vector2(3.5f, 0.5f) - Player.GetCurrentRootT().Position;
        Player.physicsController.LimbsRbAction(limb => limb.Object.Position += offset);
        Scenes.Active.Add(new SceneObject("chest", enemy - new Vector2(1.5f, 0.3f)) { new Collider(Shape.Box(0.6f, 1.2f)) });
        play.Until(() => Hud.StuckAdvisor.Advice != Advice.None);
        Assert.Equal(Advice.GetUp, Hud.StuckAdvisor.Advice);
    }

    /// <summary>If they tried again, they would have to reach the flags again.</summary>
    [Fact]
    public void Players_who_have_reached_all_flags_are_told_to_shoot_the_remaining_enemies()
    {
        using Play play = TestLevel.Open();
        TestLevel.LeaveStage();
        Player.PerformRunJump(new());
        Player.life.isInvulnerable = true;
        GameSystem.inst.Flags.ToList().ForEach(static flag => flag.ActivateFlag());
        play.Until(() => Hud.StuckAdvisor.Advice != Advice.None);
        Assert.Equal(Advice.Shoot, Hud.StuckAdvisor.Advice);
    }

    /// <summary>The player walks across plush toys to a flag, from bricks onto hay, and down a roof to the last enemy.</summary>
    [Theory, InlineData("Level24", 42, -6, 52), InlineData("Level18", 46, 0, 50), InlineData("Level15", 42, -6.2f, 47)]
    public void Players_who_can_walk_to_the_last_objective_are_told_to_get_up(string level, float x, float y, float goalX)
    {
        using Play play = Play.Start(level);
        play.Until(() => Game.gameMode is { IsRunning: true });
        TestLevel.LeaveStage();
        Player.PerformRunJump(new() { jumpAngle = 130, speedPercent = 0.3f });
        Player.life.isInvulnerable = true;
        foreach (SEnemy enemy in GameSystem.inst.RemainingEnemies.OrderBy(static enemy => enemy.Object.Position.X).SkipLast(1).ToList())
            enemy.controller.Die();
        Vector2 offset = new Vector2(x, y + 1) - Player.GetCurrentRootT().Position;
        Player.physicsController.LimbsRbAction(limb => limb.Object.Position += offset);
        play.Until(() => Hud.StuckAdvisor.IsStuck);
        Assert.Equal(Advice.GetUp, Hud.StuckAdvisor.Advice);
        play.Hold(Key.Space, 0.1);
        play.Until(() => Player.GetCurrentRootT().Position.X > goalX, within: 20);
    }
}
