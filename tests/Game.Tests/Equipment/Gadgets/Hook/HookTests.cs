using Mirevale.DevTools.Figure;
using Mirevale.DevTools.Ropes;
using Mirevale.DevTools.Sandbox;
using Mirevale.Equipment.Gadgets;
using Mirevale.Equipment.Gadgets.Hook;
using Mirevale.Gameplay;
using Mirevale.Gameplay.Roles;
using Mirevale.Gameplay.Cameras.Slowmotion;
using Mirevale.Hud;
using Mirevale.Hud.Gadgets;
using Mirevale.Tests.Hud;

namespace Mirevale.Tests.Equipment.Gadgets.Hook;

public class HookTests
{
    static SController Figure => SPlayer.instance.controller;
    static SPController Ragdoll => Figure.physicsController;
    static HookController Hook => Scenes.First<HookController>()!;

    /// <summary>Seen from his hands.</summary>
    [Theory]
    [InlineData(10, 90, true)]
    [InlineData(10, 40, true)]
    [InlineData(10, 140, true)]
    [InlineData(19, 90, true)]
    [InlineData(22, 90, false)]
    [InlineData(1.5f, 90, false)]
    [InlineData(10, 0, false)]
    [InlineData(10, -90, false)]
    public void Where_the_ring_shows_it_the_key_shoots_and_else_it_costs_nothing(float distance, float angle, bool bites)
    {
        using Play play = Fly();
        AddRock(Geometry.Direction(angle) * (distance + 0.5f));
        play.Frames(3);
        Assert.Equal(bites, ((HookPreview)SPlayer.instance.gadgets.PreviewGadget!).Ring.Active);
        play.Press(Key.W);
        play.Wait(0.3);
        Assert.Equal((bites, bites, bites ? 1 : 2), (Ragdoll.isGrabbing, GameplayUI.inst.CurrentScreen is GadgetScreen_Hook, SPlayer.instance.gadgets.UseCount.Value));
    }

    /// <summary>With each step he leaves the ground for a moment. At the top of a swing he is as slow.</summary>
    [Fact]
    public void Who_treads_against_a_wall_sees_no_ring()
    {
        using Play play = Fly();
        play.Until(static () => Ragdoll.isGrounded, within: 20);
        AddRock(new(0, 8));
        Figure.SetOrientation(SOrientation.right);
        Figure.movement.Walk();
        play.Wait(2);
        Scenes.Active.Add(new SceneObject("wall", at: Figure.GetCurrentRootT().Position + new Vector2(1, 0), layer: "ground") { new Collider(Shape.Box(0.4f, 5)) });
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
    public void Time_is_slow_until_he_does_something(string he)
    {
        using Play play = Fly();
        SceneObject rock = AddRock(new(0, 8));
        play.Hold(Key.W, 0.1);
        play.Wait(0.5);
        Assert.True(Clock.SlowMotionScale < 0.5f && Hook.IsActive);
        switch (he)
        {
            case "steers": play.Hold(Key.Right, 0.05); break;
            case "reels": play.Hold(Key.Up, 0.05); break;
            case "lets go": play.Hold(Key.Space, 0.05); break;
            case "loses the rock": rock.Destroy(); break;
            case "dies": Figure.Die(); break;
            case "wins": GameSystem.inst.EndGameplay(GameResult.Win, new()); break;
            case "goes back": GameSystem.inst.ReturnToCheckpoint(); break;
        }
        play.Wait(he == "wins" ? 2.5 : 1);   // nobody has to do anything for it to end
        bool hangs = he is "steers" or "reels" or "wins";
        Assert.Equal(hangs, Ragdoll.isGrabbing);
        Assert.Equal(hangs, Scenes.First<HookController>() != null);
        Assert.Equal(SlowmotionState.none, SlowmotionManager.instance.state);
    }

    [Fact]
    public void The_line_lies_around_a_beam_and_off_again()
    {
        using Play play = Fly();
        AddRock(new(0, 10));
        play.Hold(Key.W, 0.1);
        play.Hold(Key.Right, 0.1);
        AddRock(new(1.5f, 4));
        Ragdoll.LimbsRbAction(static limb => limb.Velocity = new(12, 0));
        (int most, int last) = (0, 1);
        for (int frame = 0; frame < 300; frame++)
        {
            play.Frames(1);
            int bends = Hook.Anchors.Count;
            Assert.InRange(bends, last - 1, last + 1);
            if (bends > last)
                Assert.True(Vector2.Distance(Hook.Anchors[^1].Position, Hook.hookHandle.Object.Position) > 0.9f);
            (most, last) = (Math.Max(most, bends), bends);
        }
        Assert.InRange(most, 3, 5);
        Assert.Equal(1, last);
    }

    [Fact]
    public void Who_lies_on_the_ground_gets_no_more_line_than_there_is()
    {
        using Play play = Fly();
        AddRock(new(0, 8));
        Scenes.Active.Add(new SceneObject("floor", at: Ragdoll.GetMiddleGrabPoint() - new Vector2(0, 6), layer: "ground") { new Collider(Shape.Box(40, 1)) });
        play.Hold(Key.W, 0.1);
        play.Hold(Key.Down, 15);
        Assert.True(Hook.IsActive);
        Assert.InRange(Hook.Pendulum.Length, 12, Hook.maxRopeDistance + 0.1f);
    }

    [Fact]
    public void Whoever_swings_up_to_the_claw_falls_back_on_to_the_line()
    {
        using Play play = Fly();
        AddRock(new(0, 8));
        play.Hold(Key.W, 0.1);
        play.Until(() => Hook.IsActive);
        Vector2 up = Hook.Anchors[0].Position - Hook.hookHandle.Object.Position;
        Hook.hookHandle.Object.Position += up;
        Ragdoll.LimbsRbAction(limb => (limb.Object.Position, limb.Velocity) = (limb.Object.Position + up, new(3, 0)));
        float fastest = 0;
        for (int frame = 0; frame < 60; frame++)
        {
            play.Frames(1);
            fastest = Math.Max(fastest, Ragdoll.GetMaxSpeed());
        }
        Assert.InRange(fastest, 3, 20);
        Assert.True(Hook.IsActive);
    }

    [Fact]
    public void Returns_while_he_hangs_leave_nothing_behind()
    {
        using Play play = Playing.Open();
        GadgetCommands.Take("Hook");
        GameSystem.inst.Lifes.Value = 30;
        Return(2);
        (int, int) afterTwo = (GameCommands.ObjectCount, GameCommands.ListenerCount);
        Return(28);
        Assert.Equal((afterTwo, 1f), ((GameCommands.ObjectCount, GameCommands.ListenerCount), Clock.Scale));

        void Return(int times)
        {
            for (int i = 0; i < times; i++)
            {
                Throw(play);
                SceneObject rock = AddRock(new(0, 8));
                play.Hold(Key.W, 0.3);
                Assert.True(Hook.IsActive);
                GameSystem.inst.ReturnToCheckpoint();
                rock.Destroy();
                play.Wait(3);   // until its dust has settled
            }
            play.Wait(5);
        }
    }

    [Fact]
    public async Task It_throws_him_as_far_as_it_is_meant_to()
    {
        using Play play = Figures.Yard();
        Task<ReportRow[]> rows = HookBenchmark.Measure();
        play.Until(() => rows.IsCompleted, within: 300);
        Assert.All(await rows, row => Assert.True(row.IsInRange, $"{row}"));
    }

    static Play Fly()
    {
        Play play = Playing.Open();
        GadgetCommands.Take("Hook");
        Throw(play);
        return play;
    }

    /// <summary>High above the ground.</summary>
    static void Throw(Play play)
    {
        Playing.SetOff();
        Figure.PerformRunJump(new());
        Ragdoll.LimbsRbAction(static limb => limb.Object.Position += new Vector2(0, 50));
        play.Wait(0.2);
    }

    static SceneObject AddRock(Vector2 fromHands) =>
        Scenes.Active.Add(new SceneObject("rock", at: Ragdoll.GetMiddleGrabPoint() + fromHands, layer: "ground") { new Collider(Shape.Box(1, 1)) });
}
