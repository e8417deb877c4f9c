using Mirevale.LevelObjects.Fluids;
using Mirevale.LevelObjects.Machines;

namespace Mirevale.LevelObjects.Scripts.Jungle;

/// <summary>Fireworks in a boat. Once it has passed below a fire they carry it off the river and into the air, until they burst.</summary>
public class RocketBoat : LevelHelper
{
    /// <summary>In metres a second, and a second more of it. When all has burst, a part of it is left.</summary>
    const float TopSpeed = 15, Acceleration = 9, SpeedRetention = 0.2f;

    /// <summary>In game seconds: so long it stays on the water.</summary>
    const float WaterTime = 1.3f;

    /// <summary>In degrees, and in degrees a second: how steeply it flies in the end, and how fast its bow rises.</summary>
    const float MaxPitch = 30, PitchSpeed = 60;

    /// <summary>In game seconds, in which its hull turns to where it flies.</summary>
    const float TurnTime = 0.1f;

    /// <summary>In metres from the fire, sideways.</summary>
    const float IgnitionDistance = 0.5f;

    public RocketCrate Rockets;
    public SceneObject? Fire;

    Body _boat;
    float _speed, _time;

    public bool IsFlying { get; private set; }

    /// <summary>It still has all its speed.</summary>
    public event Action? OnBurst;

    protected override void OnStarted() => _boat = GetInParents<Boat>()!.Rb;

    protected override void OnFixedStep()
    {
        if (MathF.Abs(Object.Position.X - Fire!.Position.X) < IgnitionDistance)
            Rockets.Light();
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
        SceneObject crate = MachineTemplates.StowedRockets(out RocketCrate rockets);
        (rockets.Fuse, rockets.BurnTime) = (0.8f, 2.7f);
        return new("RocketBoat") { new RocketBoat { Rockets = rockets }, crate };
    }
}
