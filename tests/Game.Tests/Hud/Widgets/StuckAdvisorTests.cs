using Mirevale.Equipment.Gadgets;
using Mirevale.Gameplay;
using Mirevale.Gameplay.Cameras;
using Mirevale.Gameplay.Roles;
using Mirevale.Hud;
using Mirevale.Hud.Widgets;
using Mirevale.LevelObjects.Goals;
using Mirevale.LevelObjects.Triggers;
using Mirevale.Tests.LevelObjects.Ziplines;

namespace Mirevale.Tests.Hud.Widgets;

public class StuckAdvisorTests
{
    static GameplayUI Hud => GameplayUI.inst;
    static SController Figure => LevelController.instance.Player.controller;

    [Fact]
    public void Stuck_player_is_told_to_try_again_get_up_or_roll_on()
    {
        using Play play = TestLevel.Open();
        SceneObject hint = Hud.StuckAdvisor.Hint, getUp = Hud.RagdollControls.StandupHint, roll = Hud.RagdollControls.RollHint;
        TestLevel.LeaveStage();
        CameraFollow.inst!.TempFollow(new());   // a fixed view, as in many levels
        play.Wait(0.8);
        Assert.False(hint.ActiveInScene || getUp.ActiveInScene);
        play.Until(() => hint.ActiveInScene);
        Assert.False(getUp.ActiveInScene || roll.ActiveInScene);
        Assert.Equal((false, true, false), GetHints(new(7, 0)));
        Figure.physicsController.LimbsRbAction(static limb => limb.Object.Position += new Vector2(16, 0));
        play.Frames(2);
        play.Until(() => Hud.StuckAdvisor.IsStuck);
        Assert.Equal((true, false, false), GetHints(new(7, 0)));   // the flag is beyond the edge of a cliff
        Assert.Equal((false, false, true), GetHints(new(3, -20)));
        play.Hold(Key.Up, 0.1);
        play.Until(() => Hud.StuckAdvisor.IsStuck);
        Assert.Equal((true, false, false), GetHints(new(3, -20)));   // figures can't roll while standing
        play.Tap("Stuck? Try again");
        play.Frames(2);
        Assert.False(getUp.ActiveInScene || roll.ActiveInScene);

        (bool, bool, bool) GetHints(Vector2 flagOffset)
        {
            GameSystem.inst.Flags[0].Object.Position = Figure.GetCurrentRootT().Position + flagOffset;
            play.Frames(2);
            return (hint.ActiveInScene, getUp.ActiveInScene, roll.ActiveInScene);
        }
    }

    [Fact]
    public void Player_walking_to_a_flag_is_not_stuck()
    {
        using Play play = TestLevel.Open();
        SceneObject hint = Hud.StuckAdvisor.Hint;
        TestLevel.LeaveStage();
        Figure.PerformRunJump(new());
        play.Until(() => hint.ActiveInScene);
        play.Hold(Key.Up, 0.1);
        for (double end = Clock.RealNow + 4; Clock.RealNow < end; play.Frames(1))
            Assert.False(hint.ActiveInScene);
    }

    [Theory, InlineData(-15, 1), InlineData(17, -1)]
    public void Player_who_gets_up_walks_towards_the_remaining_goals(float offsetX, int expectedDirection)
    {
        using Play play = TestLevel.Open();
        foreach (GameFlag flag in GameSystem.inst.Flags)
            flag.Object.Position = new(5, 0);
        TestLevel.LeaveStage();
        Figure.PerformRunJump(new());
        Figure.physicsController.LimbsRbAction(limb => limb.Object.Position += new Vector2(offsetX, 0));
        play.Until(() => Hud.StuckAdvisor.IsStuck);
        float start = Figure.GetCurrentRootT().Position.X;
        play.Hold(Key.Up, 0.1);
        play.Wait(1.5);
        Assert.Equal(expectedDirection, MathF.Sign(Figure.GetCurrentRootT().Position.X - start));
    }

    [Fact]
    public void Space_makes_the_player_get_up_once_the_hint_appears()
    {
        using Play play = TestLevel.Open();
        GameSystem.inst.Flags[0].Object.Position = new(7, 0);
        TestLevel.LeaveStage();
        play.Wait(0.5);
        play.Hold(Key.Space, 0.1);
        Assert.Equal(StickRagdollState.Ragdoll, Figure.RagdollState.Value);
        play.Until(() => Hud.RagdollControls.StandupHint.ActiveInScene);
        play.Hold(Key.Space, 0.1);
        Assert.Equal(StickRagdollState.Walk, Figure.RagdollState.Value);
    }

    /// <summary>Any other advice, such as getting up first or waiting for an event, would get the player shot.</summary>
    [Theory, InlineData(false, false), InlineData(true, false), InlineData(false, true)]
    public void Space_draws_the_weapon_when_an_enemy_is_in_range(bool isWalking, bool isEventPending)
    {
        using Play play = Play.Start("Level15");
        play.Until(() => Game.gameMode is { IsRunning: true });
        MapEvent zone = Assets.Get<Template>("Prefabs/Triggers/MapEvent")!.Create<MapEvent>();
        zone.triggerMask = Layers.CreateSet("stickman");
        zone.triggerEnterEvent = new() { triggerEvent = new() { invokeDelay = 30 } };
        TestLevel.LeaveStage();
        Figure.life.isInvulnerable = true;
        if (isEventPending)
            zone.TriggerEntered(zone.Get<Collider>()!, Figure.physicsController.physicsLimbs[0].Get<Collider>()!);
        Vector2 offset = GameSystem.inst.RemainingEnemies.First().controller.GetCurrentRootT().Position - Figure.GetCurrentRootT().Position;
        Figure.physicsController.LimbsRbAction(limb => limb.Object.Position += offset - new Vector2(3, 0));
        if (isWalking)
            play.Hold(Key.Up, 0.1);
        play.Until(() => Hud.StuckAdvisor.Advice != Advice.None, within: isWalking ? 1 : 10);
        Assert.Equal((Advice.Shoot, false), (Hud.StuckAdvisor.Advice, Hud.RagdollControls.StandupHint.ActiveInScene));   // only one hint at a time
        play.Hold(Key.Space, 0.1);
        Assert.Equal((SCState.shoot_mode, false), (Figure.State.Value, Hud.StuckAdvisor.Hint.ActiveInScene));
    }

    /// <summary>The enemies ahead can also die without the player's help, e.g. by falling.</summary>
    [Theory, InlineData(true), InlineData(false)]
    public void Walking_player_turns_back_to_the_remaining_enemies(bool isAiming)
    {
        using Play play = Play.Start("Level15");
        play.Until(() => Game.gameMode is { IsRunning: true });
        TestLevel.LeaveStage();
        Figure.PerformRunJump(new());
        Figure.life.isInvulnerable = true;
        SEnemy[] enemiesAhead = [.. GameSystem.inst.RemainingEnemies.OrderBy(static enemy => enemy.Object.Position.X).Skip(2)];
        Vector2 offset = enemiesAhead[0].Object.Position - new Vector2(3, 0) - Figure.GetCurrentRootT().Position;
        Figure.physicsController.LimbsRbAction(limb => limb.Object.Position += offset);
        play.Wait(0.5);
        play.Hold(Key.Up, 0.1);
        if (isAiming)
            play.Hold(Key.F, 0.1);
        Assert.Equal((isAiming ? SCState.shoot_mode : SCState.physics, SOrientation.right), (Figure.State.Value, Figure.Orientation));
        foreach (SEnemy enemy in enemiesAhead)
            enemy.controller.Die();
        play.Frames(1);
        if (isAiming)
            play.Hold(Key.F, 0.1);
        Assert.Equal((SCState.physics, SOrientation.left), (Figure.State.Value, Figure.Orientation));
    }

    /// <summary>The player may be waiting for the right moment to let go, and there's already a button for that.</summary>
    [Fact]
    public void Hanging_player_is_not_stuck()
    {
        using Play play = TestLevel.Open();
        SceneObject bar = Assets.Get<Template>("Prefabs/LevelObjects/PullUpBar")!.Create();
        bar.Position = new(0, 30);
        TestLevel.LaunchPlayer(play);
        ZiplineTests.MoveHandTo(Figure, bar.ToWorld(new(0, 3.2f)));
        play.Until(() => Figure.physicsController.IsGrabbed.Value);
        for (double end = Clock.RealNow + 8; Clock.RealNow < end; play.Frames(1))
        {
            Figure.physicsController.LimbsRbAction(static limb => limb.Velocity = default);   // swinging would count as progress
            Assert.False(Hud.StuckAdvisor.Hint.ActiveInScene);
        }
        Assert.True(Figure.physicsController.IsGrabbed.Value);
    }

    [Fact]
    public void Player_with_an_empty_jetpack_is_told_to_let_go_and_then_to_try_again()
    {
        using Play play = TestLevel.Open();
        GadgetCommands.Take("Jetpack");
        TestLevel.LaunchPlayer(play);
        play.Hold(Key.W, 0.1);
        play.Hold(Key.Right, 1);
        Assert.Equal((false, false), GetHints());
        play.Press(Key.Left);
        play.Until(() => GetHints() == (true, false), within: 5);
        play.Release(Key.Left);
        play.Wait(8);
        Assert.Equal((true, false), GetHints());
        play.Hold(Key.Space, 0.1);
        play.Until(() => GetHints() == (false, true));

        static (bool LetGo, bool TryAgain) GetHints() => (Hud.RagdollControls.UngrabHint.ActiveInScene, Hud.StuckAdvisor.Hint.ActiveInScene);
    }

    [Theory]
    [InlineData("Level05", 7.5f, 1.6f, "stunt_caterpillar_0", Advice.TryAgain)]   // this stunt goes on until it's interrupted
    [InlineData("Level07", 3.4f, 17.6f, null, Advice.RollOn)]   // the player has opened the floor next to the figure
    public void Stuck_player_gets_the_right_advice(string level, float x, float y, string? stunt, Advice advice)
    {
        using Play play = Play.Start(level);
        play.Until(() => Game.gameMode is { IsRunning: true });
        TestLevel.LeaveStage();
        Figure.PerformRunJump(new());
        Vector2 offset = new Vector2(x, y) - Figure.GetCurrentRootT().Position;
        Figure.physicsController.LimbsRbAction(limb => limb.Object.Position += offset);
        play.Wait(0.5);
        if (stunt != null)
            Figure.PlayStunt(stunt, 0.2f);
        else
            play.Hold(Key.A, 0.1);
        play.Until(() => Hud.StuckAdvisor.Advice == advice, within: 12);
    }

    /// <summary>The event may get the player moving again.</summary>
    [Fact]
    public void Player_waiting_for_an_event_is_not_stuck()
    {
        using Play play = TestLevel.Open();
        MapEvent zone = Assets.Get<Template>("Prefabs/Triggers/MapEvent")!.Create<MapEvent>();
        zone.triggerMask = Layers.CreateSet("stickman");
        zone.triggerEnterEvent = new() { triggerEvent = new() { invokeDelay = 3 } };
        TestLevel.LeaveStage();
        zone.TriggerEntered(zone.Get<Collider>()!, Figure.physicsController.physicsLimbs[0].Get<Collider>()!);
        for (; zone.isInvokingSomeEvent; play.Frames(1))
            Assert.False(Hud.StuckAdvisor.Hint.ActiveInScene);
        play.Until(() => Hud.StuckAdvisor.Hint.ActiveInScene);
    }

    /// <summary>The ball the player has pushed is about to win the level on its own. Returning to the checkpoint would throw that away.</summary>
    [Fact]
    public void Player_about_to_win_is_not_stuck()
    {
        using Play play = Play.Start("Level13");
        play.Until(() => Game.gameMode is { IsRunning: true });
        play.Wait(1);
        play.Hold(Key.Space, 0.1);
        play.Wait(0.4);
        play.Hold(Key.Right, 0.21);
        play.Hold(Key.Space, 0.1);
        play.Until(() =>
        {
            Assert.False(Hud.StuckAdvisor.Hint.ActiveInScene);
            return GameSystem.inst.Result == GameResult.Win;
        }, within: 20);
    }

    /// <summary>As it falls, the bridge tips the player onto the far bank.</summary>
    [Fact]
    public void Player_next_to_a_falling_bridge_is_not_stuck()
    {
        using Play play = Play.Start("Level21");
        play.Until(() => Game.gameMode is { IsRunning: true });
        play.Wait(1);
        play.Hold(Key.Space, 0.5);
        play.Until(() => Clock.Scale < 0.1);
        play.Wait(0.9);
        play.Hold(Key.Space, 0.1);
        play.Until(() =>
        {
            Assert.False(Hud.StuckAdvisor.Hint.ActiveInScene);
            return Figure.GetCurrentRootT().Position.X > 18;
        }, within: 20);
    }

    /// <summary>For example, a car's gas pedal uses Space.</summary>
    [Fact]
    public void Space_returns_to_the_checkpoint_unless_another_button_needs_it()
    {
        using Play play = TestLevel.Open();
        TestLevel.LeaveStage();
        play.Wait(1);
        play.Hold(Key.Space, 0.1);
        play.Until(() => Hud.StuckAdvisor.MainKeyCap.ActiveInScene);
        SceneObject car = Assets.Get<Template>("Prefabs/UI/InGame/Vehicles/Car")!.Create(Hud.ControlScreensContainer.Object);
        play.Frames(2);
        play.Hold(Key.Space, 0.1);
        Assert.Equal((false, true, 2), (Hud.StuckAdvisor.MainKeyCap.ActiveInScene, Hud.StuckAdvisor.Hint.ActiveInScene, GameSystem.inst.Lifes.Value));
        car.Destroy();
        play.Frames(2);
        play.Hold(Key.Space, 0.1);
        play.Until(() => LevelController.instance.CurrentStage.Value != null);
        Assert.Equal(1, GameSystem.inst.Lifes.Value);
    }
}
