using Mirevale.DevTools.Ropes;
using Mirevale.DevTools.Sandbox;
using Mirevale.Economy.Products;
using Mirevale.Equipment.Gadgets;
using Mirevale.Gameplay;
using Mirevale.Gameplay.Cameras;
using Mirevale.Gameplay.Roles;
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
    public void Gadgets_only_work_in_mid_air_and_cost_nothing_otherwise(string situation, string gadget, bool works)
    {
        using Play play = Fly(gadget);
        switch (situation)
        {
            case "holds something": GrabBar(); break;
            case "has died": Figure.Die(); break;
            case "has won": Level.EndGameplay(GameResult.Win, new()); break;
            case "touched a stage": LevelController.instance.LoadStage(LevelController.instance.InitializationStage); break;
        }
        play.Press(Key.W);
        Assert.Equal((works, works ? 1 : 2), (Scenes.First<Gadget>() != null, Uses));
    }

    [Fact]
    public void Stages_refill_gadgets_and_the_player_carries_one_while_any_are_left()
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
    public void Returning_to_the_checkpoint_in_mid_air_leaks_nothing(string gadget)
    {
        using Play play = TestLevel.Open();
        GadgetCommands.Take(gadget);
        play.Wait(5);   // let everything start up first
        Level.Lifes.Value = 30;
        ReturnRepeatedly(2);
        (int, int, int) countsAfterTwo = CountObjects();
        ReturnRepeatedly(28);
        Assert.Equal((countsAfterTwo, 0), (CountObjects(), Level.Lifes.Value));

        void ReturnRepeatedly(int count)
        {
            for (int i = 0; i < count; i++)
            {
                TestLevel.LaunchPlayer(play);
                play.Hold(Key.W, 0.3);
                Assert.True(Figure.physicsController.isGrabbing);
                Level.ReturnToCheckpoint();
                play.Wait(1);
            }
            play.Wait(5);
        }
    }

    /// <summary>Steering left must mirror steering right, and fuel must only burn while steering.</summary>
    [Fact]
    public void Jetpack_pushes_the_player_up_and_sideways_while_steering()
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
    public void Key_replaces_an_empty_jetpack_with_a_new_one()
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
    public void Player_walks_on_after_dropping_the_jetpack()
    {
        using Play play = Fly("Jetpack");
        Level.RemainingEnemies.ToList().ForEach(static enemy => enemy.Remove());   // so nobody is in the way
        play.Until(static () => Figure.physicsController.isGrounded && Figure.physicsController.GetMeanVelocity().Length() < 0.5f, within: 20);
        play.Hold(Key.Up, 0.1);
        play.Wait(1);
        Key back = Figure.Orientation == SOrientation.left ? Key.Right : Key.Left;
        play.Press(back);
        play.Hold(Key.W, 0.3);
        play.Release(back);   // must not make the player turn around and drop the jetpack
        Assert.True(Figure.physicsController.isGrabbing);
        Assert.InRange(Scenes.First<JetpackController>()!.Fuel, 0, 0.99f);   // starts even in the direction the player was walking
        play.Wait(0.5);
        play.Hold(Key.Space, 0.1);
        float x = Figure.GetCurrentRootT().Position.X;
        play.Until(() => Math.Abs(Figure.GetCurrentRootT().Position.X - x) > 2, within: 6);
    }

    /// <summary>There must be a short delay, or the figure would immediately grab the jetpack it has just let go of.</summary>
    [Fact]
    public void Loose_jetpacks_carry_figures_that_grab_them()
    {
        using Play play = Fly("Jetpack");
        play.Hold(Key.W, 0.1);
        var jetpack = Scenes.First<JetpackController>()!;
        SPController ragdoll = Figure.physicsController;
        play.Hold(Key.Space, 0.1);
        foreach ((double wait, bool canGrab) in new[] { (1.5, false), (0.5, true) })
        {
            play.WaitGame(wait);
            Vector2 offset = jetpack.Handle.Position - ragdoll.GetMiddleGrabPoint();
            ragdoll.LimbsRbAction(limb => (limb.Object.Position, limb.Velocity) = (limb.Object.Position + offset, jetpack.rb.Velocity));
            play.WaitGame(0.1);
            Assert.Equal(canGrab, ragdoll.isGrabbing);
        }
        play.WaitGame(0.5);
        Assert.InRange(Vector2.Distance(jetpack.Object.Position, Figure.GetCurrentRootT().Position), 0, 2);
        Assert.True(CameraFollow.inst!.cam.Size < CameraFollow.defaultCamSize);
    }

    [Fact]
    public void Player_walks_on_after_landing_with_a_parachute()
    {
        using Play play = Fly("Parachute");
        play.Hold(Key.W, 0.1);
        play.Until(static () => Figure.RagdollState.Value == StickRagdollState.Walk, within: 40);
        Assert.Equal((true, false), (Figure.physicsController.isGrounded, Figure.physicsController.isGrabbing));
    }

    [Fact]
    public async Task Gadgets_meet_their_performance_targets()
    {
        using Play play = Figures.OpenSandbox();
        Task<ReportRow[]> rows = GadgetBenchmark.Measure();
        play.Until(() => rows.IsCompleted, within: 300);
        Assert.All(await rows, row => Assert.True(row.IsInRange, $"{row}"));
    }

    [Fact]
    public void Unknown_gadgets_in_the_save_are_ignored()
    {
        using Play play = TestLevel.Open();
        Game.DataController.GetShopData(ProductType.Gadget)!.Clear();
        Game.DataController.GetShopData(ProductType.Gadget)!.Add(["gadget.Teleporter"]);
        SPlayer.instance.UpdatePreview();
        TestLevel.LeaveStage();
        play.Wait(0.2);
        play.Hold(Key.W, 0.1);
        Assert.Equal((false, 2), (GameplayUI.inst.RagdollControls.GadgetButton.Object.ActiveInScene, Uses));
    }

    static Play Fly(string gadget)
    {
        Play play = TestLevel.Open();
        GadgetCommands.Take(gadget);
        TestLevel.LaunchPlayer(play);
        return play;
    }

    static void GrabBar()
    {
        SPController ragdoll = Figure.physicsController;
        var bar = Scenes.Active.Add(new SceneObject("bar", position: ragdoll.GetMiddleGrabPoint()));
        ragdoll.TryGrab(ragdoll.grabLimbs[0], bar, bar.Position);
    }

    static (int Objects, int Joints, int Listeners) CountObjects()
    {
        var joints = new List<Joint>();
        Scenes.All(joints);
        return (GameCommands.ObjectCount, joints.Count, GameCommands.ListenerCount);
    }
}
