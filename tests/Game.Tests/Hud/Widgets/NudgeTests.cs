using Mirevale.Equipment.Gadgets;
using Mirevale.Gameplay;
using Mirevale.Gameplay.Roles;
using Mirevale.Gameplay.Cameras;
using Mirevale.Hud;
using Mirevale.Hud.Widgets;
using Mirevale.LevelObjects.Goals;
using Mirevale.LevelObjects.Triggers;
using Mirevale.Tests.LevelObjects.Ziplines;

namespace Mirevale.Tests.Hud.Widgets;

public class NudgeTests
{
    static GameplayUI Hud => GameplayUI.inst;
    static SController Figure => LevelController.instance.Player.controller;

    [Fact]
    public void Whoever_gets_no_further_is_shown_the_way_back_or_on_where_a_flag_is_near_or_below_him()
    {
        using Play play = Playing.Open();
        SceneObject hint = Hud.StuckAdvisor.Hint, getUp = Hud.RagdollControls.StandupHint, roll = Hud.RagdollControls.RollHint;
        Playing.SetOff();
        CameraFollow.inst!.TempFollow(new());   // as many levels show him, from his start to the end
        play.Wait(0.8);
        Assert.False(hint.ActiveInScene || getUp.ActiveInScene);
        play.Until(() => hint.ActiveInScene);
        Assert.False(getUp.ActiveInScene || roll.ActiveInScene);
        Assert.Equal((false, true, false), Offered(new(7, 0)));
        Figure.physicsController.LimbsRbAction(static limb => limb.Object.Position += new Vector2(16, 0));
        play.Frames(2);
        play.Until(() => Hud.StuckAdvisor.IsStuck);
        Assert.Equal((true, false, false), Offered(new(7, 0)));   // over the edge of the cliff
        Assert.Equal((false, false, true), Offered(new(3, -20)));
        play.Hold(Key.Up, 0.1);
        play.Until(() => Hud.StuckAdvisor.IsStuck);
        Assert.Equal((true, false, false), Offered(new(3, -20)));   // on his legs he can't roll
        play.Tap("Stuck? Try again");
        play.Frames(2);
        Assert.False(getUp.ActiveInScene || roll.ActiveInScene);

        (bool, bool, bool) Offered(Vector2 wayToFlag)
        {
            GameSystem.inst.Flags[0].Object.Position = Figure.GetCurrentRootT().Position + wayToFlag;
            play.Frames(2);
            return (hint.ActiveInScene, getUp.ActiveInScene, roll.ActiveInScene);
        }
    }

    [Fact]
    public void Nobody_who_walks_to_a_flag_is_taken_to_be_stuck()
    {
        using Play play = Playing.Open();
        SceneObject hint = Hud.StuckAdvisor.Hint;
        Playing.SetOff();
        Figure.PerformRunJump(new());
        play.Until(() => hint.ActiveInScene);
        play.Hold(Key.Up, 0.1);
        for (double end = Clock.RealNow + 4; Clock.RealNow < end; play.Frames(1))
            Assert.False(hint.ActiveInScene);
    }

    [Theory, InlineData(-15, 1), InlineData(17, -1)]
    public void Whoever_gets_up_walks_to_what_is_left_to_be_done(float place, int side)
    {
        using Play play = Playing.Open();
        foreach (GameFlag flag in GameSystem.inst.Flags)
            flag.Object.Position = new(5, 0);
        Playing.SetOff();
        Figure.PerformRunJump(new());
        Figure.physicsController.LimbsRbAction(limb => limb.Object.Position += new Vector2(place, 0));
        play.Until(() => Hud.StuckAdvisor.IsStuck);
        float start = Figure.GetCurrentRootT().Position.X;
        play.Hold(Key.Up, 0.1);
        play.Wait(1.5);
        Assert.Equal(side, MathF.Sign(Figure.GetCurrentRootT().Position.X - start));
    }

    [Fact]
    public void Space_gets_him_up_once_that_is_offered()
    {
        using Play play = Playing.Open();
        GameSystem.inst.Flags[0].Object.Position = new(7, 0);
        Playing.SetOff();
        play.Wait(0.5);
        play.Hold(Key.Space, 0.1);
        Assert.Equal(StickRagdollState.Ragdoll, Figure.RagdollState.Value);
        play.Until(() => Hud.RagdollControls.StandupHint.ActiveInScene);
        play.Hold(Key.Space, 0.1);
        Assert.Equal(StickRagdollState.Walk, Figure.RagdollState.Value);
    }

    /// <summary>Whoever is told to get up first walks into their guns, and whoever waits for what he has set off is shot meanwhile.</summary>
    [Theory, InlineData(false, false), InlineData(true, false), InlineData(false, true)]
    public void Space_draws_his_weapon_where_he_could_hit_an_enemy(bool walks, bool awaitsSomething)
    {
        using Play play = Play.Start("Level15");
        play.Until(() => Game.gameMode is { IsRunning: true });
        MapEvent zone = Assets.Get<Template>("Prefabs/Triggers/MapEvent")!.Create<MapEvent>();
        zone.triggerMask = Layers.Set("stickman");
        zone.triggerEnterEvent = new() { triggerEvent = new() { invokeDelay = 30 } };
        Playing.SetOff();
        Figure.life.isInvulnerable = true;
        if (awaitsSomething)
            zone.TriggerEntered(zone.Get<Collider>()!, Figure.physicsController.physicsLimbs[0].Get<Collider>()!);
        Vector2 way = GameSystem.inst.RemainingEnemies.First().controller.GetCurrentRootT().Position - Figure.GetCurrentRootT().Position;
        Figure.physicsController.LimbsRbAction(limb => limb.Object.Position += way - new Vector2(3, 0));
        if (walks)
            play.Hold(Key.Up, 0.1);
        play.Until(() => Hud.StuckAdvisor.Advice != Advice.None, within: walks ? 1 : 10);
        Assert.Equal((Advice.Shoot, false), (Hud.StuckAdvisor.Advice, Hud.RagdollControls.StandupHint.ActiveInScene));   // one thing at a time
        play.Hold(Key.Space, 0.1);
        Assert.Equal((SCState.shoot_mode, false), (Figure.State.Value, Hud.StuckAdvisor.Hint.ActiveInScene));
    }

    /// <summary>Who is ahead of him may also fall by himself.</summary>
    [Theory, InlineData(true), InlineData(false)]
    public void Whoever_walks_turns_to_the_enemies_that_he_has_left_behind(bool shoots)
    {
        using Play play = Play.Start("Level15");
        play.Until(() => Game.gameMode is { IsRunning: true });
        Playing.SetOff();
        Figure.PerformRunJump(new());
        Figure.life.isInvulnerable = true;
        SEnemy[] ahead = [.. GameSystem.inst.RemainingEnemies.OrderBy(static foe => foe.Object.Position.X).Skip(2)];
        Vector2 way = ahead[0].Object.Position - new Vector2(3, 0) - Figure.GetCurrentRootT().Position;
        Figure.physicsController.LimbsRbAction(limb => limb.Object.Position += way);
        play.Wait(0.5);
        play.Hold(Key.Up, 0.1);
        if (shoots)
            play.Hold(Key.F, 0.1);
        Assert.Equal((shoots ? SCState.shoot_mode : SCState.physics, SOrientation.right), (Figure.State.Value, Figure.Orientation));
        foreach (SEnemy foe in ahead)
            foe.controller.Die();
        if (shoots)
            play.Hold(Key.F, 0.1);
        Assert.Equal((SCState.physics, SOrientation.left), (Figure.State.Value, Figure.Orientation));
    }

    /// <summary>He may wait for a swing, and has a button to let go.</summary>
    [Fact]
    public void Nobody_who_hangs_on_something_is_taken_to_be_stuck()
    {
        using Play play = Playing.Open();
        SceneObject bar = Assets.Get<Template>("Prefabs/LevelObjects/PullUpBar")!.Create();
        bar.Position = new(0, 30);
        Playing.Fly(play);
        ZiplineTests.MoveHandTo(Figure, bar.ToWorld(new(0, 3.2f)));
        play.Until(() => Figure.physicsController.IsGrabbed.Value);
        for (double end = Clock.RealNow + 8; Clock.RealNow < end; play.Frames(1))
            Assert.False(Hud.StuckAdvisor.Hint.ActiveInScene);
        Assert.True(Figure.physicsController.IsGrabbed.Value);
    }

    /// <summary>It is all that he hangs on.</summary>
    [Fact]
    public void Whoever_holds_on_to_an_empty_jetpack_is_told_to_let_go_and_then_where_he_lies_to_try_again()
    {
        using Play play = Playing.Open();
        GadgetCommands.Take("Jetpack");
        Playing.Fly(play);
        play.Hold(Key.W, 0.1);
        play.Hold(Key.Right, 1);
        Assert.Equal((false, false), Told());
        play.Press(Key.Left);
        play.Until(() => Told() == (true, false), within: 5);
        play.Release(Key.Left);
        play.Wait(8);
        Assert.Equal((true, false), Told());
        play.Hold(Key.Space, 0.1);
        play.Until(() => Told() == (false, true));

        static (bool ToLetGo, bool ToTryAgain) Told() => (Hud.RagdollControls.UngrabHint.ActiveInScene, Hud.StuckAdvisor.Hint.ActiveInScene);
    }

    /// <summary>One does a stunt that goes on for as long as he touches nothing, the other has opened the floor beside him.</summary>
    [Theory]
    [InlineData("Level05", 7.5f, 1.6f, "stunt_caterpillar_0", Advice.TryAgain)]
    [InlineData("Level07", 3.4f, 17.6f, null, Advice.RollOn)]
    public void Whoever_lies_where_he_gets_no_further_is_told_what_helps(string level, float x, float y, string? stunt, Advice advice)
    {
        using Play play = Play.Start(level);
        play.Until(() => Game.gameMode is { IsRunning: true });
        Playing.SetOff();
        Figure.PerformRunJump(new());
        Vector2 way = new Vector2(x, y) - Figure.GetCurrentRootT().Position;
        Figure.physicsController.LimbsRbAction(limb => limb.Object.Position += way);
        play.Wait(0.5);
        if (stunt != null)
            Figure.PlayStunt(stunt, 0.2f);
        else
            play.Hold(Key.A, 0.1);
        play.Until(() => Hud.StuckAdvisor.Advice == advice, within: 12);
    }

    /// <summary>It may carry him on.</summary>
    [Fact]
    public void Nobody_is_taken_to_be_stuck_before_what_he_has_set_off_happens()
    {
        using Play play = Playing.Open();
        MapEvent zone = Assets.Get<Template>("Prefabs/Triggers/MapEvent")!.Create<MapEvent>();
        zone.triggerMask = Layers.Set("stickman");
        zone.triggerEnterEvent = new() { triggerEvent = new() { invokeDelay = 3 } };
        Playing.SetOff();
        zone.TriggerEntered(zone.Get<Collider>()!, Figure.physicsController.physicsLimbs[0].Get<Collider>()!);
        for (; zone.isInvokingSomeEvent; play.Frames(1))
            Assert.False(Hud.StuckAdvisor.Hint.ActiveInScene);
        play.Until(() => Hud.StuckAdvisor.Hint.ActiveInScene);
    }

    /// <summary>The ball that he has pushed rolls on without him, and Space would throw the win away.</summary>
    [Fact]
    public void Nobody_who_lies_and_is_about_to_win_is_taken_to_be_stuck()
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

    /// <summary>It tips him over to the far bank.</summary>
    [Fact]
    public void Nobody_who_lies_at_the_foot_of_a_falling_bridge_is_taken_to_be_stuck()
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

    /// <summary>The gas of a car is one.</summary>
    [Fact]
    public void Space_leads_back_once_that_is_offered_unless_a_yellow_button_needs_it()
    {
        using Play play = Playing.Open();
        Playing.SetOff();
        play.Wait(1);
        play.Hold(Key.Space, 0.1);
        play.Until(() => Hud.StuckAdvisor.MainKey.ActiveInScene);
        SceneObject car = Assets.Get<Template>("Prefabs/UI/InGame/Vehicles/Car")!.Create(Hud.ControlScreensContainer.Object);
        play.Frames(2);
        play.Hold(Key.Space, 0.1);
        Assert.Equal((false, true, 2), (Hud.StuckAdvisor.MainKey.ActiveInScene, Hud.StuckAdvisor.Hint.ActiveInScene, GameSystem.inst.Lifes.Value));
        car.Destroy();
        play.Frames(2);
        play.Hold(Key.Space, 0.1);
        play.Until(() => LevelController.instance.CurrentStage.Value != null);
        Assert.Equal(1, GameSystem.inst.Lifes.Value);
    }
}
