using Mirevale.Core.Bodies;
using Mirevale.Gameplay;
using Mirevale.Gameplay.Roles;
using Mirevale.LevelObjects.LooseObjects;

namespace Mirevale.LevelObjects.Movers;

/// <summary>A cart that drives off when the player lands in its hay. The origin is on the ground below its centre.</summary>
public class HayCart : Component, ITriggerListener
{
    const float WheelRadius = 0.45f,   // metres
        WallTilt = 8;   // degrees
    const float DepartureDelay = 0.5f;   // seconds for the figure to sink into the hay

    /// <summary>Where the hay holds the player's hips: metres to both sides of the centre, and above the ground.</summary>
    const float Reach = 2, FloorHeight = 1.1f, TopHeight = 3;
    const float PullRate = 3,   // m/s towards the centre for each metre away from it
        GripRate = 10;   // fraction of the remaining speed lost per second

    public MovingPlatform Platform;
    public SceneObject[] Wheels = [];
    public SpeedSound RollingSound;

    Routine? _departureRoutine;
    float _lastX, _lastStepX;

    public void TriggerEntered(Collider own, Collider other)
    {
        if (_departureRoutine == null && other.GetInParents<SPhysicsLimb>() is { limbName: "spine0" } hip && hip.GetInParents<SController>()!.IsPlayer)
            _departureRoutine = this.Wait(() => Platform.moveEnabled = true, DepartureDelay);
    }

    protected override void OnStarted()
    {
        _lastX = _lastStepX = Object.Position.X;
        this.Listen<OnInGameRestartEvent>(_ => CancelDeparture());
    }

    /// <summary>Pulls the player to the middle of the hay until the cart arrives, so nobody who lands on its side falls off.</summary>
    protected override void OnFixedStep()
    {
        float speed = (Object.Position.X - _lastStepX) / Clock.Step;
        _lastStepX = Object.Position.X;
        bool hasArrived = _departureRoutine is { IsOver: true } && !Platform.moveEnabled;
        if (hasArrived || !SPlayer.instance.Exists() || !SPlayer.instance.controller.IsFree)
            return;
        SPController ragdoll = SPlayer.instance.controller.physicsController;
        Vector2 hip = Object.ToLocal(ragdoll.GetRootT().Position);
        if (Math.Abs(hip.X) < Reach && hip.Y is > FloorHeight and < TopHeight)
            ragdoll.AddVelocityToAllLimbs(new((speed - PullRate * hip.X - ragdoll.GetMeanVelocity().X) * GripRate * Clock.Step, 0));
    }

    protected override void OnFrame()
    {
        float distance = Object.Position.X - _lastX;
        _lastX += distance;
        RollingSound.Speed = Clock.Delta > 0 ? Math.Abs(distance) / Clock.Delta : 0;
        foreach (SceneObject wheel in Wheels)
            wheel.LocalAngle -= float.RadiansToDegrees(distance / WheelRadius);
    }

    void CancelDeparture()
    {
        _departureRoutine?.Stop();
        _departureRoutine = null;
    }

    [Template("Prefabs/LevelObjects/HayCart")]
    static SceneObject Build()
    {
        var cart = new HayCart
        {
            Platform = new() { localWaypoints = [default, new(12, 0)], speed = 5, easeAmount = 1, moveEnabled = false, rb = new() { Kinematic = true } },
            Wheels = [BuildWheel(-1), BuildWheel(1)],
            RollingSound = new() { Source = LevelParts.CreateSound("Audio/Vehicles#wheels-small"), TopSpeed = 9 },
        };
        return new("HayCart")
        {
            cart, cart.Platform, cart.Platform.rb, cart.RollingSound, cart.RollingSound.Source, new RestartableBody(), new CollisionImpulseMod { Modifier = 0.05f }, LevelParts.CreatePicture("Props/hay-cart#cart", -60),
            new Collider(Shape.Box(3.2f, 0.2f, new(0, 1))) { Surface = LevelParts.GrippySurface }, CreateWall(-1), CreateWall(1),
            new SceneObject("trigger", layer: "zone") { new Collider(Shape.Box(2.8f, 1.4f, new(0, 1.7f))) { IsTrigger = true } },   // high enough to detect a figure lying across the side of the cart or upside down in the hay
            new SceneObject("hay") { LevelParts.CreatePicture("Props/hay-cart#hay", 62) }, cart.Wheels[0], cart.Wheels[1],
        };
    }

    static Collider CreateWall(int side) => new(Shape.Box(0.14f, 0.9f, new(side * 1.68f, 1.15f), -side * WallTilt));

    static SceneObject BuildWheel(float x) => new("wheel", position: new(x, WheelRadius)) { LevelParts.CreatePicture("Props/hay-cart#wheel", 63) };
}
