using Mirevale.Equipment.Vehicles;
using Mirevale.Gameplay;
using Mirevale.Gameplay.Stages;

namespace Mirevale.Tests.Gameplay.Stages.Enter;

public class StageEntryTests
{
    static SPController Ragdoll => StageLevel.Player.physicsController;

    [Theory]
    [InlineData(70, "Run 2", 0.5)]
    [InlineData(40, "Jump", 1.25)]
    public void Players_whose_torso_touches_the_trigger_enter_the_stage(float x, string stage, double delay)
    {
        using Play play = StageLevel.Start();
        DropPlayer(play, x);
        double start = Clock.Now;
        play.Until(() => StageLevel.CurrentStageName == stage);
        Assert.InRange(Clock.Now - start, delay, delay + 4 / 60.0);
        Vector2 position = StageLevel.Player.GetCurrentRootT().Position;
        play.Wait(0.5);
        Assert.InRange(Vector2.Distance(position, StageLevel.Player.GetCurrentRootT().Position), 0, 0.1f);
    }

    [Fact]
    public void A_hand_alone_does_not_enter_the_stage()
    {
        using Play play = StageLevel.Start();
        DropPlayer(play, 60);
        Ragdoll.LimbsRbAction(static body => body.Kinematic = true);
        Ragdoll.GetPhysicsLimb("rarm2")!.t.Position = new(70, 1);
        play.AllowError("The player is torn apart");
        play.Wait(2);
        Assert.Equal("", StageLevel.CurrentStageName);
    }

    [Theory]
    [InlineData(0.1, true)]
    [InlineData(0.1, false)]
    [InlineData(0.35, true)]
    [InlineData(0.515, false)]
    public void Dying_or_returning_cancels_the_entry(double delay, bool dies)
    {
        using Play play = StageLevel.Start();
        DropPlayer(play, 70);
        play.Wait(delay);
        if (dies)
            StageLevel.Player.Die();
        else
            GameSystem.inst.ReturnToCheckpoint();
        play.Wait(1);
        Assert.Equal(dies ? "" : "first", StageLevel.CurrentStageName);
        Assert.Equal(StageState.None, Scenes.First<Mirevale.Gameplay.Stages.Enter.RunStageEnterTrigger>()!.targetStage!.State.Value);
    }

    [Fact]
    public void Mounting_a_vehicle_cancels_the_entry()
    {
        using Play play = StageLevel.Start();
        var cart = Assets.Get<Template>("Prefabs/Vehicles/ShoppingCart_0")!.Create<Vehicle>();
        cart.Object.Position = new(41.5f, 0);
        GameSystem.inst.StartGameplay();
        DropPlayer(play, 40);
        play.Wait(0.4);
        play.Hold(Key.E, 0.1);
        Assert.Same(cart, StageLevel.Player.CurrentVehicle);
        play.Wait(2);
        Assert.Equal("", StageLevel.CurrentStageName);
        Assert.Same(cart, StageLevel.Player.CurrentVehicle);
    }

    /// <summary>Leaves the first stage and drops the player at this position.</summary>
    static void DropPlayer(Play play, float x)
    {
        LevelController.instance.CurrentStage.Value!.ForceExitStage();
        play.Frames(2);
        StageLevel.DropPlayer(new(x, 1.5f));
    }
}
