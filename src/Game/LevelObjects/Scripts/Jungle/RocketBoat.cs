using Mirevale.LevelObjects.Fluids;
using Mirevale.LevelObjects.Machines;

namespace Mirevale.LevelObjects.Scripts.Jungle;

/// <summary>Fireworks in a boat. A fire above the river lights them, and they carry the boat through the air until they explode.</summary>
public class RocketBoat : LevelHelper
{
    const float TopSpeed = 15,   // m/s
        Acceleration = 9,   // m/s²
        SpeedRetention = 0.2f;   // fraction of the speed left after the explosion
    const float WaterTime = 1.3f;   // seconds before the boat leaves the water
    const float MaxPitch = 30,   // degrees
        PitchSpeed = 60;   // degrees per second
    const float TurnTime = 0.1f;   // seconds the hull takes to turn in the direction of flight
    const float IgnitionDistance = 0.5f;   // metres from the fire, horizontally

    public RocketCrate Rockets;
    public SceneObject? Fire;

    Body _boat;
    float _speed, _time;

    public bool IsFlying { get; private set; }

    /// <summary>Raised when the fireworks explode, before the boat slows down.</summary>
    public event Action? OnBurst;

    protected override void OnStarted() => _boat = GetInParents<Boat>()!.Rb;

    protected override void OnFixedStep()
    {
        if (MathF.Abs(Object.Position.X - Fire!.Position.X) < IgnitionDistance)
            Rockets.Ignite();
        bool wasFlying = IsFlying;
        IsFlying = Rockets.IsFlying && Rockets.Object.Active;
        if (IsFlying && !wasFlying)
            Launch();
        if (IsFlying)
            Fly();
        else if (wasFlying)
        {
            OnBurst?.Invoke();
            _boat.Velocity *= SpeedRetention;
        }
    }

    void Launch()
    {
        (_time, _speed) = (0, _boat.Velocity.X);
        ShowView(new() { target = PlayerSpine, targetCamSize = 8, offset = new(4, 0.5f), followTime = Rockets.BurnTime, outTransitionTime = 0.2f });
    }

    void Fly()
    {
        _time += Clock.Step;
        _speed = MathF.Min(TopSpeed, _speed + Acceleration * Clock.Step);
        if (_time < WaterTime)
        {
            _boat.Velocity = _boat.Velocity with { X = _speed };
            return;
        }
        float angle = MathF.Min(MaxPitch, (_time - WaterTime) * PitchSpeed);
        _boat.Velocity = _speed * Geometry.Direction(angle);
        _boat.Spin = float.DegreesToRadians(Geometry.NormalizeAngle(angle - _boat.Object.Angle)) / TurnTime;
    }

    [Template("Prefabs/Scripts/RocketBoat")]
    static SceneObject Build()
    {
        SceneObject crate = MachineTemplates.BuildStowedRockets(out RocketCrate rockets);
        (rockets.FuseTime, rockets.BurnTime) = (0.8f, 2.7f);
        return new("RocketBoat") { new RocketBoat { Rockets = rockets }, crate };
    }
}
