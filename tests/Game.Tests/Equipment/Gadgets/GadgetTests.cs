using Mirevale.DevTools.Ropes;
using Mirevale.DevTools.Sandbox;
using Mirevale.Economy.Products;
using Mirevale.Equipment.Gadgets;
using Mirevale.Gameplay;
using Mirevale.Gameplay.Roles;
using Mirevale.Gameplay.Cameras;
using Mirevale.Hud;
using Mirevale.Progression.Levels;
using Mirevale.Tests.Hud;

namespace Mirevale.Tests.Equipment.Gadgets;

public class GadgetTests
{
    static GameSystem Level => GameSystem.inst;
    static SController Figure => SPlayer.instance.controller;
    static int Uses => SPlayer.instance.gadgets.UseCount.Value;

    [Theory]
    [InlineData("flies", "Jetpack", true)]
    [InlineData("flies", "Parachute", true)]
    [InlineData("flies", "None", false)]
    [InlineData("holds something", "Jetpack", false)]
    [InlineData("has died", "Jetpack", false)]
    [InlineData("has won", "Jetpack", false)]
    [InlineData("touched a stage", "Jetpack", false)]
    public void The_key_works_in_free_flight_and_else_costs_nothing(string he, string gadget, bool works)
    {
        using Play play = Fly(gadget);
        switch (he)
        {
            case "holds something": Hold(); break;
            case "has died": Figure.Die(); break;
            case "has won": Level.EndGameplay(GameResult.Win, new()); break;
            case "touched a stage": LevelController.instance.LoadStage(LevelController.instance.InitializationStage); break;
        }
        play.Press(Key.W);
        Assert.Equal((works, works ? 1 : 2), (Scenes.First<Gadget>() != null, Uses));
    }

    [Fact]
    public void He_carries_it_while_he_has_one_and_every_stage_fills_it_up()
    {
        using Play play = Fly("Parachute");
        SceneObject pack = ((GadgetPreviewBasic)SPlayer.instance.gadgets.PreviewGadget!).Objects[0].Object;
        foreach (int left in new[] { 1, 0 })
        {
            Assert.True(pack.ActiveInScene);
            play.Hold(Key.W, 0.1);
            Assert.Equal((left, false, true), (Uses, pack.ActiveInScene, Figure.physicsController.isGrabbing));
            play.Hold(Key.Space, 0.1);
        }
        Assert.False(pack.ActiveInScene);
        play.Hold(Key.W, 0.1);
        Assert.False(Figure.physicsController.isGrabbing);

        LevelController.instance.LoadStage(LevelController.instance.InitializationStage);
        Assert.Equal((2, true), (Uses, pack.ActiveInScene));

        Level.CurrentLevelInfo.levelType = LevelType.tutorial;
        Level.ReturnToCheckpoint();
        play.Frames(2);
        Assert.Equal((1, true, null), (Uses, pack.ActiveInScene, Scenes.First<Gadget>()));
    }

    [Theory]
    [InlineData("Jetpack")]
    [InlineData("Parachute")]
    public void Returns_in_mid_flight_leave_nothing_behind(string gadget)
    {
        using Play play = Playing.Open();
        GadgetCommands.Take(gadget);
        play.Wait(5);   // until the game itself has started everything
        Level.Lifes.Value = 30;
        Return(2);
        (int, int, int) afterTwo = WhatIsThere();
        Return(28);
        Assert.Equal((afterTwo, 0), (WhatIsThere(), Level.Lifes.Value));

        void Return(int times)
        {
            for (int i = 0; i < times; i++)
            {
                Playing.Fly(play);
                play.Hold(Key.W, 0.3);
                Assert.True(Figure.physicsController.isGrabbing);
                Level.ReturnToCheckpoint();
                play.Wait(1);
            }
            play.Wait(5);
        }
    }

    /// <summary>To the left it is the same in a mirror. What he doesn't burn he keeps.</summary>
    [Fact]
    public void The_jetpack_carries_him_up_and_to_the_side_while_he_steers()
    {
        using Play play = Fly("Jetpack");
        play.Hold(Key.W, 0.1);
        var jetpack = Scenes.First<JetpackController>()!;
        SceneObject gauge = jetpack.FuelGauge.Object;
        Assert.Equal(1, gauge.Scale.Y);
        Vector2 right = Burn(Key.Right), left = Burn(Key.Left);
        Assert.True(right is { X: > 3, Y: > 0 } && Math.Abs(right.X + left.X) < 0.5f && Math.Abs(right.Y - left.Y) < 0.5f, $"{right} {left}");
        Assert.Equal(0.6f, gauge.Scale.Y, 0.02f);

        Vector2 Burn(Key side)
        {
            jetpack.rb.Velocity = default;
            Figure.physicsController.LimbsRbAction(static limb => limb.Velocity = default);
            play.Hold(side, 0.5);
            return Figure.physicsController.GetMeanVelocity();
        }
    }

    [Fact]
    public void The_key_takes_another_jetpack_once_the_first_is_empty()
    {
        using Play play = Fly("Jetpack");
        play.Hold(Key.W, 0.1);
        Gadget first = SPlayer.instance.gadgets.LastUsedGadget!;
        play.Hold(Key.W, 0.1);
        Assert.Equal(1, Uses);
        play.Press(Key.Right);
        play.Until(() => first.IsUsedUp, within: 4);
        play.Release(Key.Right);
        play.Hold(Key.W, 0.1);
        Assert.Equal((0, 1f), (Uses, ((JetpackController)SPlayer.instance.gadgets.LastUsedGadget!).Fuel));
        play.Wait(0.3);
        Assert.True(Figure.physicsController.isGrabbing);
    }

    [Fact]
    public void Whoever_walked_before_he_took_the_jetpack_walks_on_without_it()
    {
        using Play play = Fly("Jetpack");
        Level.RemainingEnemies.ToList().ForEach(static foe => foe.Remove());   // they would stand in his way
        play.Until(static () => Figure.physicsController.isGrounded && Figure.physicsController.GetMeanVelocity().Length() < 0.5f, within: 20);
        play.Hold(Key.Up, 0.1);
        play.Wait(1);
        play.Hold(Key.W, 0.1);
        play.Wait(0.5);
        play.Hold(Key.Space, 0.1);
        float x = Figure.GetCurrentRootT().Position.X;
        play.Until(() => Math.Abs(Figure.GetCurrentRootT().Position.X - x) > 2, within: 6);
    }

    /// <summary>Not at once, or he would never get rid of it.</summary>
    [Fact]
    public void A_loose_jetpack_takes_along_whoever_meets_it()
    {
        using Play play = Fly("Jetpack");
        play.Hold(Key.W, 0.1);
        var jetpack = Scenes.First<JetpackController>()!;
        SPController ragdoll = Figure.physicsController;
        play.Hold(Key.Space, 0.1);
        foreach ((double wait, bool takes) in new[] { (1.5, false), (0.5, true) })
        {
            play.WaitGame(wait);
            Vector2 way = jetpack.Handle.Position - ragdoll.GetMiddleGrabPoint();
            ragdoll.LimbsRbAction(limb => (limb.Object.Position, limb.Velocity) = (limb.Object.Position + way, jetpack.rb.Velocity));
            play.WaitGame(0.1);
            Assert.Equal(takes, ragdoll.isGrabbing);
        }
        play.WaitGame(0.5);
        Assert.InRange(Vector2.Distance(jetpack.Object.Position, Figure.GetCurrentRootT().Position), 0, 2);
        Assert.True(CameraFollow.inst!.cam.Size < CameraFollow.defaultCamSize);
    }

    [Fact]
    public void Under_a_parachute_he_lands_and_walks_on()
    {
        using Play play = Fly("Parachute");
        play.Hold(Key.W, 0.1);
        play.Until(static () => Figure.RagdollState.Value == StickRagdollState.Walk, within: 40);
        Assert.Equal((true, false), (Figure.physicsController.isGrounded, Figure.physicsController.isGrabbing));
    }

    [Fact]
    public async Task They_carry_him_as_far_as_they_are_meant_to()
    {
        using Play play = Figures.Yard();
        Task<ReportRow[]> rows = GadgetBenchmark.Measure();
        play.Until(() => rows.IsCompleted, within: 300);
        Assert.All(await rows, row => Assert.True(row.IsInRange, $"{row}"));
    }

    [Fact]
    public void An_unknown_gadget_in_the_save_is_none()
    {
        using Play play = Playing.Open();
        Game.DataController.GetShopData(ProductType.Gadget)!.Clear();
        Game.DataController.GetShopData(ProductType.Gadget)!.Add(["gadget.Teleporter"]);
        SPlayer.instance.UpdatePreview();
        Playing.SetOff();
        play.Wait(0.2);
        play.Hold(Key.W, 0.1);
        Assert.Equal((false, 2), (GameplayUI.inst.RagdollControls.GadgetButton.Object.ActiveInScene, Uses));
    }

    static Play Fly(string gadget)
    {
        Play play = Playing.Open();
        GadgetCommands.Take(gadget);
        Playing.Fly(play);
        return play;
    }

    static void Hold()
    {
        SPController ragdoll = Figure.physicsController;
        var bar = Scenes.Active.Add(new SceneObject("bar", at: ragdoll.GetMiddleGrabPoint()));
        ragdoll.TryGrab(ragdoll.grabLimbs[0], bar, bar.Position);
    }

    static (int Objects, int Joints, int Listeners) WhatIsThere()
    {
        var joints = new List<Joint>();
        Scenes.All(joints);
        return (GameCommands.ObjectCount, joints.Count, GameCommands.ListenerCount);
    }
}
