using Mirevale.DevTools.Figure;
using Mirevale.DevTools.Ropes;
using Mirevale.DevTools.Sandbox;
using Mirevale.Equipment.Gadgets;
using Mirevale.Equipment.Gadgets.Hook;
using Mirevale.Gameplay;
using Mirevale.Gameplay.Cameras.Slowmotion;
using Mirevale.Gameplay.Roles;
using Mirevale.Hud;
using Mirevale.Hud.Gadgets;
using Mirevale.Tests.Hud;

namespace Mirevale.Tests.Equipment.Gadgets.Hook;

public class HookTests
{
    static SController Figure => SPlayer.instance.controller;
    static SPController Ragdoll => Figure.physicsController;
    static HookController Hook => Scenes.First<HookController>()!;

    /// <summary>The target's distance and angle are measured from the player's hands.</summary>
    [Theory]
    [InlineData(10, 90, true)]
    [InlineData(10, 40, true)]
    [InlineData(10, 140, true)]
    [InlineData(19, 90, true)]
    [InlineData(22, 90, false)]
    [InlineData(1.5f, 90, false)]
    [InlineData(10, 0, false)]
    [InlineData(10, -90, false)]
    public void Hook_only_fires_where_the_ring_shows_a_target(float distance, float angle, bool hasTarget)
    {
        using Play play = Fly();
        AddRock(Geometry.Direction(angle) * (distance + 0.5f));
        play.Frames(3);
        Assert.Equal(hasTarget, ((HookPreview)SPlayer.instance.gadgets.PreviewGadget!).Ring.Active);
        play.Press(Key.W);
        play.Wait(0.3);
        Assert.Equal((hasTarget, hasTarget, hasTarget ? 1 : 2), (Ragdoll.isGrabbing, GameplayUI.inst.CurrentScreen is GadgetScreen_Hook, SPlayer.instance.gadgets.UseCount.Value));
    }

    /// <summary>With each step, walking figures briefly leave the ground, which doesn't count as flying. Figures at the top of a swing are just as slow, but do count.</summary>
    [Fact]
    public void Ring_stays_hidden_while_the_player_walks_against_a_wall()
    {
        using Play play = Fly();
        play.Until(static () => Ragdoll.isGrounded, within: 20);
        AddRock(new(0, 8));
        Figure.SetOrientation(SOrientation.right);
        Figure.movement.Walk();
        play.Wait(2);
        Scenes.Active.Add(new SceneObject("wall", position: Figure.GetCurrentRootT().Position + new Vector2(1, 0), layer: "ground") { new Collider(Shape.Box(0.4f, 5)) });
        play.Wait(1);
        for (int frame = 0; frame < 240; frame++)
        {
            play.Frames(1);
            Assert.False(((HookPreview)SPlayer.instance.gadgets.PreviewGadget!).Ring.Active);
        }
        Ragdoll.LimbsRbAction(static limb => (limb.Object.Position, limb.Velocity) = (limb.Object.Position + new Vector2(0, 4), default));
        play.Frames(4);
        Assert.True(((HookPreview)SPlayer.instance.gadgets.PreviewGadget!).Ring.Active);
    }

    [Theory]
    [InlineData("steers")]
    [InlineData("reels")]
    [InlineData("lets go")]
    [InlineData("loses the rock")]
    [InlineData("dies")]
    [InlineData("wins")]
    [InlineData("goes back")]
    public void Slow_motion_lasts_until_the_player_does_something(string action)
    {
        using Play play = Fly();
        SceneObject rock = AddRock(new(0, 8));
        play.Hold(Key.W, 0.1);
        play.Wait(0.5);
        Assert.True(Clock.SlowMotionScale < 0.5f && Hook.IsActive);
        switch (action)
        {
            case "steers": play.Hold(Key.Right, 0.05); break;
            case "reels": play.Hold(Key.Up, 0.05); break;
            case "lets go": play.Hold(Key.Space, 0.05); break;
            case "loses the rock": rock.Destroy(); break;
            case "dies": Figure.Die(); break;
            case "wins": GameSystem.inst.EndGameplay(GameResult.Win, new()); break;
            case "goes back": GameSystem.inst.ReturnToCheckpoint(); break;
        }
        play.Wait(action == "wins" ? 2.5 : 1);   // winning doesn't end the slow motion, so let it run out
        bool isHanging = action is "steers" or "reels" or "wins";
        Assert.Equal(isHanging, Ragdoll.isGrabbing);
        Assert.Equal(isHanging, Scenes.First<HookController>() != null);
        Assert.Equal(SlowmotionState.none, SlowmotionManager.instance.state);
    }

    [Fact]
    public void Rope_bends_around_a_beam_and_comes_off_again()
    {
        using Play play = Fly();
        AddRock(new(0, 10));
        play.Hold(Key.W, 0.1);
        play.Hold(Key.Right, 0.1);
        AddRock(new(1.5f, 4));
        Ragdoll.LimbsRbAction(static limb => limb.Velocity = new(12, 0));
        (int maxBends, int previousBends) = (0, 1);
        for (int frame = 0; frame < 300; frame++)
        {
            play.Frames(1);
            int bends = Hook.Anchors.Count;
            Assert.InRange(bends, previousBends - 1, previousBends + 1);
            if (bends > previousBends)
                Assert.True(Vector2.Distance(Hook.Anchors[^1].Position, Hook.hookHandle.Object.Position) > 0.9f);
            (maxBends, previousBends) = (Math.Max(maxBends, bends), bends);
        }
        Assert.InRange(maxBends, 3, 5);
        Assert.Equal(1, previousBends);
    }

    [Fact]
    public void Rope_cannot_be_reeled_out_beyond_its_length()
    {
        using Play play = Fly();
        AddRock(new(0, 8));
        Scenes.Active.Add(new SceneObject("floor", position: Ragdoll.GetMiddleGrabPoint() - new Vector2(0, 6), layer: "ground") { new Collider(Shape.Box(40, 1)) });
        play.Hold(Key.W, 0.1);
        play.Hold(Key.Down, 15);
        Assert.True(Hook.IsActive);
        Assert.InRange(Hook.Pendulum.Length, 12, Hook.maxRopeDistance + 0.1f);
    }

    [Fact]
    public void Reaching_the_claw_does_not_fling_the_player_away()
    {
        using Play play = Fly();
        AddRock(new(0, 8));
        play.Hold(Key.W, 0.1);
        play.Until(() => Hook.IsActive);
        Vector2 up = Hook.Anchors[0].Position - Hook.hookHandle.Object.Position;
        Hook.hookHandle.Object.Position += up;
        Ragdoll.LimbsRbAction(limb => (limb.Object.Position, limb.Velocity) = (limb.Object.Position + up, new(3, 0)));
        float maxSpeed = 0;
        for (int frame = 0; frame < 60; frame++)
        {
            play.Frames(1);
            maxSpeed = Math.Max(maxSpeed, Ragdoll.GetMaxSpeed());
        }
        Assert.InRange(maxSpeed, 3, 20);
        Assert.True(Hook.IsActive);
    }

    [Fact]
    public void Returning_to_the_checkpoint_while_hanging_leaks_nothing()
    {
        using Play play = TestLevel.Open();
        GadgetCommands.Take("Hook");
        GameSystem.inst.Lifes.Value = 30;
        ReturnRepeatedly(2);
        (int, int) countsAfterTwo = (GameCommands.ObjectCount, GameCommands.ListenerCount);
        ReturnRepeatedly(28);
        Assert.Equal((countsAfterTwo, 1f), ((GameCommands.ObjectCount, GameCommands.ListenerCount), Clock.Scale));

        void ReturnRepeatedly(int count)
        {
            for (int i = 0; i < count; i++)
            {
                LaunchPlayer(play);
                SceneObject rock = AddRock(new(0, 8));
                play.Hold(Key.W, 0.3);
                Assert.True(Hook.IsActive);
                GameSystem.inst.ReturnToCheckpoint();
                rock.Destroy();
                play.Wait(3);   // until the dust has faded
            }
            play.Wait(5);
        }
    }

    [Fact]
    public async Task Hook_meets_its_performance_targets()
    {
        using Play play = Figures.OpenSandbox();
        Task<ReportRow[]> rows = HookBenchmark.Measure();
        play.Until(() => rows.IsCompleted, within: 300);
        Assert.All(await rows, row => Assert.True(row.IsInRange, $"{row}"));
    }

    static Play Fly()
    {
        Play play = TestLevel.Open();
        GadgetCommands.Take("Hook");
        LaunchPlayer(play);
        return play;
    }

    /// <summary>Launches the player high above the ground.</summary>
    static void LaunchPlayer(Play play)
    {
        TestLevel.LeaveStage();
        Figure.PerformRunJump(new());
        Ragdoll.LimbsRbAction(static limb => limb.Object.Position += new Vector2(0, 50));
        play.Wait(0.2);
    }

    static SceneObject AddRock(Vector2 fromHands) =>
        Scenes.Active.Add(new SceneObject("rock", position: Ragdoll.GetMiddleGrabPoint() + fromHands, layer: "ground") { new Collider(Shape.Box(1, 1)) });
}
