using Mirevale.Equipment.Vehicles;
using Mirevale.Gameplay;
using Mirevale.Gameplay.Stages;

namespace Mirevale.Tests.Gameplay.Stages.Enter;

public class EnterTests
{
    static SPController Ragdoll => StagePlay.Player.physicsController;

    [Theory]
    [InlineData(70, "Run 2", 0.5)]
    [InlineData(40, "Jump", 1.25)]
    public void A_torso_that_comes_there_is_taken_into_the_stage(float x, string stage, double after)
    {
        using Play play = StagePlay.Start();
        Fly(play, x);
        double start = Clock.Now;
        play.Until(() => StagePlay.Stage == stage);
        Assert.InRange(Clock.Now - start, after, after + 4 / 60.0);
        Vector2 place = StagePlay.Player.GetCurrentRootT().Position;
        play.Wait(0.5);
        Assert.InRange(Vector2.Distance(place, StagePlay.Player.GetCurrentRootT().Position), 0, 0.1f);
    }

    [Fact]
    public void A_hand_alone_does_nothing()
    {
        using Play play = StagePlay.Start();
        Fly(play, 60);
        Ragdoll.LimbsRbAction(static body => body.Kinematic = true);
        Ragdoll.GetPhysicsLimb("rarm2")!.t.Position = new(70, 1);
        play.AllowError("He is torn apart");
        play.Wait(2);
        Assert.Equal("", StagePlay.Stage);
    }

    /// <summary>Whoever dies or goes back while he is being taken isn't taken any more.</summary>
    [Theory]
    [InlineData(0.1, true)]
    [InlineData(0.1, false)]
    [InlineData(0.35, true)]
    [InlineData(0.515, false)]
    public void Death_and_a_way_back_come_first(double after, bool dies)
    {
        using Play play = StagePlay.Start();
        Fly(play, 70);
        play.Wait(after);
        if (dies)
            StagePlay.Player.Die();
        else
            GameSystem.inst.ReturnToCheckpoint();
        play.Wait(1);
        Assert.Equal(dies ? "" : "first", StagePlay.Stage);
        Assert.Equal(StageState.None, Scenes.First<Mirevale.Gameplay.Stages.Enter.RunStageEnterTrigger>()!.targetStage!.State.Value);
    }

    /// <summary>Whoever gets on something while he is being taken rides on.</summary>
    [Fact]
    public void A_ride_comes_first()
    {
        using Play play = StagePlay.Start();
        var cart = Assets.Get<Template>("Prefabs/Vehicles/ShoppingCart_0")!.Create<Vehicle>();
        cart.Object.Position = new(41.5f, 0);
        GameSystem.inst.StartGameplay();
        Fly(play, 40);
        play.Wait(0.4);
        play.Hold(Key.E, 0.1);
        Assert.Same(cart, StagePlay.Player.CurrentVehicle);
        play.Wait(2);
        Assert.Equal("", StagePlay.Stage);
        Assert.Same(cart, StagePlay.Player.CurrentVehicle);
    }

    /// <summary>Thrown out of the first stage, and let fall at this place.</summary>
    static void Fly(Play play, float x)
    {
        LevelController.instance.CurrentStage.Value!.ForceExitStage();
        play.Frames(2);
        StagePlay.Drop(new(x, 1.5f));
    }
}
