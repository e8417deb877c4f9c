using System.Numerics;
using nkast.Aether.Physics2D.Dynamics.Joints;

namespace Engine;

/// <summary>Turns its body to an angle against the other body or the world, the short way, and holds nothing else. All angles as seen.</summary>
public sealed class AngleDrive : Joint
{
    /// <summary>The share of its error that the solver's motor takes away in a substep.</summary>
    const float Correction = 0.3f;

    MotorJoint? _motor;

    public float Target
    {
        get;
        set
        {
            if (Property.Change(ref field, value))
                WakeFor(value, least: 1);
        }
    }

    /// <summary>Newton metres for each radian, for each radian per second, and at most. At a stiffness of 0 it costs nothing.</summary>
    public float Stiffness
    {
        get;
        set
        {
            if (!Property.Change(ref field, value))
                return;
            Wake();
            Retune();
        }
    }

    public float Damper { get; set => Set(ref field, value); }
    public float MaxTorque { get; set => Set(ref field, value); } = float.PositiveInfinity;

    internal override float LeastInertia(Body body, Vector2 center) => 0;

    private protected override void Make() => _motor = null;

    private protected override void Tune()
    {
        if (Stiffness > 0)
            _motor ??= Add(new MotorJoint(OtherFlat, Own.Flat) { MaxForce = 0, MaxTorque = 0 });
        else
        {
            Drop(_motor);
            _motor = null;
        }
    }

    private protected override void Act(float time)
    {
        if (_motor is null)
            return;
        float error = Nearest(float.DegreesToRadians(Target), Turn) - Turn;
        Servo servo = new(Stiffness, Damper, MaxTorque, error, Own.Spin - OtherFlat.AngularVelocity, time);
        _motor.MaxTorque = servo.Force;
        _motor.AngularOffset = Turn + servo.Speed * time / Correction;
    }
}
