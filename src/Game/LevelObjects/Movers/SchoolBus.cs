using Korvo.Audio;
using Mirevale.Core.Bodies;
using Mirevale.Gameplay;
using static Mirevale.Gameplay.LevelParts;

namespace Mirevale.LevelObjects.Movers;

/// <summary>A school bus that arrives just in time to catch a player falling into the street, and takes them back to the checkpoint. The origin is on the street below its centre.</summary>
public class SchoolBus : Component, IContactListener
{
    const float WheelRadius = 0.5f, RoofHeight = 2.9f;   // metres
    const float HipHeight = 0.9f;   // metres above the feet
    const float ApproachTime = 1.1f,   // seconds between the bus appearing and the player landing on it
        InitialDistance = 30;   // metres from the landing point when the bus appears
    const float MatchSpeedTime = 0.15f;   // seconds before the landing; from then on, the bus just matches the figure's speed
    const float MinFallSpeed = 3, ReturnVelocity = -9, MaxSpeed = 60;   // m/s
    const float Acceleration = 16;   // m/s²
    const float RideTime = 0.8f;   // seconds from the landing to the return to the checkpoint
    const float SpeedRetention = 0.2f;   // fraction of its speed the figure keeps when it lands on the satchels

    public Body Body;
    public SceneObject[] Wheels = [];
    public SpeedSound Engine;
    public AudioInfoSO HornSound;

    bool _isApproaching,   // the player is falling towards the bus
        _isCarrying;   // the player is on the bus

    public void ContactBegan(Contact contact)
    {
        if (_isCarrying || contact.OtherBody?.GetInParents<SController>() is not { IsPlayer: true } figure)
            return;
        figure.physicsController.LimbsRbAction(static limb => limb.Velocity *= SpeedRetention);
        Body.Velocity = new(figure.physicsController.GetRootVelocity().X, 0);
        AudioManager.Instance.PlayAt(HornSound, Object.Position);
        _isCarrying = true;
        GameSystem.inst.ForgiveFall(RideTime);
    }

    protected override void OnStarted() => this.Listen<OnInGameRestartEvent>(_ => _isCarrying = false);

    protected override void OnFixedStep()
    {
        if (!_isCarrying && GetTimeToLanding() is { } time and < ApproachTime)
            Approach(SController.PlayerFigure!, time);
        else
            (_isApproaching, Body.Velocity) = (false, new(Math.Max(Body.Velocity.X - Acceleration * Clock.Delta, ReturnVelocity), 0));
    }

    protected override void OnFrame()
    {
        Engine.Speed = Math.Abs(Body.Velocity.X);
        foreach (SceneObject wheel in Wheels)
            wheel.LocalAngle -= float.RadiansToDegrees(Body.Velocity.X / WheelRadius) * Clock.Delta;
    }

    /// <summary>Drives to where the figure will land, slowing down to match its speed.</summary>
    void Approach(SController figure, float timeToLanding)
    {
        float speed = figure.physicsController.GetRootVelocity().X, timeFraction = timeToLanding / ApproachTime;
        float targetX = figure.GetCurrentRootT().Position.X + speed * timeToLanding - InitialDistance * timeFraction * timeFraction;
        if (!_isApproaching)
            Object.Position = Object.Position with { X = targetX };
        _isApproaching = true;
        Body.Velocity = new(timeToLanding < MatchSpeedTime ? speed : Math.Clamp((targetX - Object.Position.X) / Clock.Delta, -MaxSpeed, MaxSpeed), 0);
    }

    /// <summary>Returns the time until the player lands on the roof, in seconds, or null if they aren't falling fast or are already below the roof.</summary>
    float? GetTimeToLanding()
    {
        if (SController.PlayerFigure is not { State.Value: SCState.physics, condition: SCondition.alive } figure || figure.physicsController.GetRootVelocity().Y > -MinFallSpeed)
            return null;
        float speed = figure.physicsController.GetRootVelocity().Y, gravity = -Physics.Gravity.Y, height = figure.GetCurrentRootT().Position.Y - Object.Position.Y - RoofHeight - HipHeight;
        return height < 0 ? null : (speed + MathF.Sqrt(speed * speed + 2 * gravity * height)) / gravity;
    }

    [Template("Prefabs/LevelObjects/SchoolBus")]
    static SceneObject Build()
    {
        var bus = new SchoolBus
        {
            Body = new() { Kinematic = true }, Wheels = [BuildWheel(-2.1f), BuildWheel(2.1f)], HornSound = GetLevelSound("Honk"),
            Engine = new() { Source = CreateSound("Audio/Vehicles#engine-big"), TopSpeed = 25 },
        };
        return new("SchoolBus")
        {
            bus, bus.Body, bus.Engine, bus.Engine.Source, new CollisionImpulseMod { Modifier = 0.05f }, CreatePicture("Props/school#bus", -74),
            new Collider(Shape.Box(7, 0.3f, new(0, RoofHeight - 0.4f))) { Surface = GrippySurface },
            new SceneObject("satchels", position: new(0, RoofHeight - 0.3f)) { CreatePicture("Props/school#satchels", -73) }, bus.Wheels[0], bus.Wheels[1],
        };
    }

    static SceneObject BuildWheel(float x) => new("wheel", position: new(x, WheelRadius)) { CreatePicture("Props/school#wheel", -73) };
}
