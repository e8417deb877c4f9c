using Mirevale.Core.Bodies;
using Mirevale.Gameplay;
using Mirevale.LevelObjects.LooseObjects;

namespace Mirevale.LevelObjects.Movers;

/// <summary>A cart that drives off when the player lands in its hay. The origin is on the ground below its centre.</summary>
public class HayCart : Component, ITriggerListener
{
    const float WheelRadius = 0.45f,   // metres
        WallTilt = 8;   // degrees
    const float DepartureDelay = 0.5f;   // seconds for the figure to sink into the hay

    public MovingPlatform Platform;
    public SceneObject[] Wheels = [];
    public SpeedSound RollingSound;

    Routine? _departureRoutine;
    float _lastX;

    public void TriggerEntered(Collider own, Collider other)
    {
        if (_departureRoutine == null && other.GetInParents<SPhysicsLimb>() is { limbName: "spine0" } hip && hip.GetInParents<SController>()!.IsPlayer)
            _departureRoutine = this.Wait(() => Platform.moveEnabled = true, DepartureDelay);
    }

    protected override void OnStarted()
    {
        _lastX = Object.Position.X;
        this.Listen<OnInGameRestartEvent>(_ => CancelDeparture());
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
            new SceneObject("trigger", layer: "zone") { new Collider(Shape.Box(2.8f, 0.8f, new(0, 1.4f))) { IsTrigger = true } },   // high enough to detect a figure lying across the side of the cart
            new SceneObject("hay") { LevelParts.CreatePicture("Props/hay-cart#hay", 62) }, cart.Wheels[0], cart.Wheels[1],
        };
    }

    static Collider CreateWall(int side) => new(Shape.Box(0.14f, 0.9f, new(side * 1.68f, 1.15f), -side * WallTilt));

    static SceneObject BuildWheel(float x) => new("wheel", position: new(x, WheelRadius)) { LevelParts.CreatePicture("Props/hay-cart#wheel", 63) };
}
