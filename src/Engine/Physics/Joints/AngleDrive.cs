using System.Numerics;
using nkast.Aether.Physics2D.Dynamics.Joints;

namespace Engine;

/// <summary>
/// Rotates its body to an angle relative to the other body or the world, the short way round, and restricts nothing else. Angles are as seen on screen.
/// </summary>
public sealed class AngleDrive : Joint
{
    /// <summary>The fraction of the error that the solver's motor corrects in a substep.</summary>
    const float Correction = 0.3f;

    MotorJoint? _motor;

    public float Target
    {
        get;
        set
        {
            if (Property.TrySet(ref field, value))
                WakeIfChanged(value, threshold: 1);
        }
    }

    /// <summary>The stiffness in N·m per radian. While it is 0, the joint costs nothing.</summary>
    public float Stiffness
    {
        get;
        set
        {
            if (!Property.TrySet(ref field, value))
                return;
            Wake();
            UpdateIfConnected();
        }
    }

    public float Damper { get; set => Set(ref field, value); }   // N·m·s per radian
    public float MaxTorque { get; set => Set(ref field, value); } = float.PositiveInfinity;

    internal override float GetMinInertia(Body body, Vector2 center) => 0;

    private protected override void CreateSolverJoints() => _motor = null;

    private protected override void UpdateSolverJoints()
    {
        if (Stiffness > 0)
            _motor ??= Add(new MotorJoint(OtherSolverBody, Body.SolverBody) { MaxForce = 0, MaxTorque = 0 });
        else
        {
            Remove(_motor);
            _motor = null;
        }
    }

    private protected override void OnBeforeSubstep(float time)
    {
        if (_motor is null)
            return;
        float error = UnwrapAngle(float.DegreesToRadians(Target), RelativeAngle) - RelativeAngle;
        Servo servo = new(Stiffness, Damper, MaxTorque, error, Body.Spin - OtherSolverBody.AngularVelocity, time);
        _motor.MaxTorque = servo.Force;
        _motor.AngularOffset = RelativeAngle + servo.Speed * time / Correction;
    }
}
