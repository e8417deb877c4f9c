using System.Runtime.CompilerServices;
using nkast.Aether.Physics2D.Dynamics.Joints;
using SolverWeldJoint = nkast.Aether.Physics2D.Dynamics.Joints.WeldJoint;
using Impulse = nkast.Aether.Physics2D.Common.Vector3;

namespace Engine;

/// <summary>
/// Connects two bodies at a point they rotate around. Angles are as seen on screen and ignore full turns: limited hinges use the equivalent angle nearest to
/// their limits, and springs without limits take the short way round.
/// </summary>
public sealed class HingeJoint : Joint
{
    const float MaxReboundTorque = 1e6f,   // N·m
        MinBounceSpeed = 0.5f,   // rad/s
        LimitSlop = 0.04f, MinRange = 0.035f;   // radians
    const float MaxImpulseGrowth = 2,   // per substep
        ImpactSpeed = 1,   // m/s
        NearLimit = 0.1f;   // radians

    float? _referenceAngle;
    float _speedBeforeSubstep, _reboundSpeed, _impulse;
    Impulse _noImpulse;
    RevoluteJoint _hinge;
    SolverWeldJoint? _spring;

    public HingeLimits? Limits
    {
        get;
        set
        {
            if (Property.TrySet(ref field, value))
                UpdateIfConnected();
        }
    }

    public HingeSpring? Spring
    {
        get;
        set
        {
            if (field == value)
                return;
            bool onlyTargetChanged = field is { } previousSpring && value is { } newSpring && previousSpring with { Target = newSpring.Target } == newSpring;
            field = value;
            if (onlyTargetChanged)
                WakeIfChanged(value!.Value.Target, threshold: 1);
            else
                Wake();
            UpdateIfConnected();
        }
    }

    public HingeMotor? Motor { get; set => Set(ref field, value); }

    /// <summary>The difference between the two bodies' angles at which <see cref="Angle"/> is 0. By default, the difference when the joint was created.</summary>
    public float ReferenceAngle { get => _referenceAngle ?? float.RadiansToDegrees(InitialAngle); set { _referenceAngle = value; UpdateIfConnected(); } }

    /// <summary>The angle relative to the other body, minus the <see cref="ReferenceAngle"/>.</summary>
    public float Angle
    {
        get
        {
            Simulation.Sync();
            if (!IsConnected)
                return 0;
            float angle = float.RadiansToDegrees(_hinge.JointAngle);
            return Limits is null ? Geometry.NormalizeAngle(angle) : angle;
        }
    }

    /// <summary>The speed in degrees per second.</summary>
    public float Speed => IsConnected ? float.RadiansToDegrees(_hinge.JointSpeed) : 0;

    /// <summary>How far the anchors have come apart, in metres.</summary>
    internal float AnchorDistance => (WorldAnchor - OtherWorldAnchor).Length();

    private protected override void CreateSolverJoints()
    {
        _hinge = Add(new RevoluteJoint(OtherSolverBody, Body.SolverBody, default, default));
        _spring = null;
    }

    private protected override void UpdateSolverJoints()
    {
        float restAngle = float.DegreesToRadians(ReferenceAngle), reference = UnwrapAngle(restAngle, RelativeAngle - MidAngle);
        if (_hinge.ReferenceAngle != reference)
            _hinge.ReferenceAngle = reference;
        (_hinge.LocalAnchorA, _hinge.LocalAnchorB) = (OtherLocalAnchor, LocalAnchor);
        UpdateLimits();
        if (Spring is not { Stiffness: > 0 } and not { Damper: > 0 })
        {
            Remove(_spring);
            _spring = null;
            return;
        }
        _spring ??= Add(new SolverWeldJoint(OtherSolverBody, Body.SolverBody, default, default));
        (_spring.LocalAnchorA, _spring.LocalAnchorB) = (OtherLocalAnchor, LocalAnchor);
        (_spring.FrequencyHz, _spring.DampingRatio) = ConvertSpring(Spring.Value.Stiffness, Spring.Value.Damper, Body.InverseInertia + (OtherBody?.InverseInertia ?? 0));
        UpdateSpringTarget();
    }

    private protected override void OnBeforeStep()
    {
        if (Limits is null && _spring is not null)
            UpdateSpringTarget();
    }

    private protected override void OnBeforeSubstep(float time)
    {
        float speed = 0, torque = 0;
        _speedBeforeSubstep = _hinge.JointSpeed;
        if (_reboundSpeed != 0)
            (speed, torque) = (_reboundSpeed, MaxReboundTorque);
        else if (Motor is { } motor)
        {
            speed = float.DegreesToRadians(motor.Speed);
            bool isOutrun = speed > 0 ? _speedBeforeSubstep > speed : _speedBeforeSubstep < speed;
            torque = motor.FreeSpin && isOutrun ? 0 : motor.Torque;
        }
        _reboundSpeed = 0;
        if (_hinge.MotorSpeed != speed)
            _hinge.MotorSpeed = speed;   // only if it has changed, because setting it would wake the bodies
        if (_hinge.MaxMotorTorque != torque)
            _hinge.MaxMotorTorque = torque;
        if (_hinge.MotorEnabled != torque > 0)
            _hinge.MotorEnabled = torque > 0;
        _hinge.Enabled = _spring is null || torque > 0 || IsNearLimit(time);   // otherwise, the spring alone holds the anchors together
    }

    /// <summary>If a limit has stopped the hinge, makes it bounce by driving it back for one substep.</summary>
    private protected override void OnAfterSubstep()
    {
        DropImpactImpulse();
        if (Limits is not { Bounce: > 0 } limits || MathF.Abs(_speedBeforeSubstep) < MinBounceSpeed || MathF.Abs(_hinge.JointSpeed) > MathF.Abs(_speedBeforeSubstep) / 2)
            return;
        bool isAtLimit = _speedBeforeSubstep < 0 ? _hinge.JointAngle < _hinge.LowerLimit + LimitSlop : _hinge.JointAngle > _hinge.UpperLimit - LimitSlop;
        if (isAtLimit)
            _reboundSpeed = -limits.Bounce * _speedBeforeSubstep;
    }

    /// <summary>Clears the impulse of an impact. Otherwise, the solver would apply it again in the next substep and fling the bodies back up.</summary>
    void DropImpactImpulse()
    {
        ref Impulse hinge = ref GetImpulse(_hinge), spring = ref _spring is null ? ref _noImpulse : ref GetImpulse(_spring);
        if (!_hinge.Enabled)
            hinge = default;
        float size = Size(hinge) + Size(spring), maxSize = MaxImpulseGrowth * _impulse + ImpactSpeed * (Body.Mass + (OtherBody?.Mass ?? 0));
        if (size > maxSize)
            hinge = spring = default;
        _impulse = Math.Min(size, maxSize);

        static float Size(Impulse impulse) => MathF.Abs(impulse.X) + MathF.Abs(impulse.Y);
    }

    [UnsafeAccessor(UnsafeAccessorKind.Field, Name = "_impulse")]
    static extern ref Impulse GetImpulse(RevoluteJoint joint);

    [UnsafeAccessor(UnsafeAccessorKind.Field, Name = "_impulse")]
    static extern ref Impulse GetImpulse(SolverWeldJoint joint);

    /// <summary>Returns whether the hinge is near a limit, or might get there in this substep.</summary>
    bool IsNearLimit(float time)
    {
        float margin = NearLimit + 2 * MathF.Abs(_speedBeforeSubstep) * time, angle = _hinge.JointAngle;
        return Limits is not null && (angle - margin < _hinge.LowerLimit || angle + margin > _hinge.UpperLimit);
    }

    float MidAngle => Limits is { } limits ? float.DegreesToRadians((limits.Min + limits.Max) / 2) : 0;

    /// <summary>
    /// Passes the limits on to the solver. A very narrow range is reduced to its middle, because the solver would hold the hinge at the lower end.
    /// </summary>
    void UpdateLimits()
    {
        if (Limits is { } limits)
        {
            float halfRange = float.DegreesToRadians(limits.Max - limits.Min) / 2;
            if (halfRange < MinRange)
                halfRange = 0;
            _hinge.SetLimits(MidAngle - halfRange, MidAngle + halfRange);
        }
        _hinge.LimitEnabled = Limits is not null;
    }

    void UpdateSpringTarget()
    {
        float target = float.DegreesToRadians(Spring!.Value.Target);
        _spring!.ReferenceAngle = _hinge.ReferenceAngle + UnwrapAngle(target, Limits is null ? _hinge.JointAngle : MidAngle);
    }
}
