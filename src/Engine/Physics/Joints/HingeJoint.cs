using System.Runtime.CompilerServices;
using nkast.Aether.Physics2D.Dynamics.Joints;
using FlatWeld = nkast.Aether.Physics2D.Dynamics.Joints.WeldJoint;
using Impulse = nkast.Aether.Physics2D.Common.Vector3;

namespace Engine;

/// <summary>
/// Holds one point and turns around it. All its angles are as seen and whole turns don't count: with limits it takes the turn that lies between or
/// nearest to them, for itself and for the spring's target; without, the spring goes the short way.
/// </summary>
public sealed class HingeJoint : Joint
{
    const float HardestTorque = 1e6f, SlowestBounce = 0.5f, LimitSlop = 0.04f, NarrowestRange = 0.035f;
    const float MostGrowth = 2, ImpactSpeed = 1, NearLimit = 0.1f;

    float? _rest;
    float _speedBefore, _rebound, _impulse;
    Impulse _noImpulse;
    RevoluteJoint _hinge;
    FlatWeld? _spring;

    public HingeLimits? Limits
    {
        get;
        set
        {
            if (Property.Change(ref field, value))
                Retune();
        }
    }

    public HingeSpring? Spring
    {
        get;
        set
        {
            if (field == value)
                return;
            bool isSameButTarget = field is { } old && value is { } now && old with { Target = now.Target } == now;
            field = value;
            if (isSameButTarget)
                WakeFor(value!.Value.Target, least: 1);
            else
                Wake();
            Retune();
        }
    }

    public HingeMotor? Motor { get; set => Set(ref field, value); }

    /// <summary>The difference between the own and the other's angle at which Angle is 0. Unless set, that was when the joint was made.</summary>
    public float Rest { get => _rest ?? float.RadiansToDegrees(FoundTurn); set { _rest = value; Retune(); } }

    /// <summary>The own angle less the other's less Rest.</summary>
    public float Angle
    {
        get
        {
            Simulation.Settle();
            if (!IsMade)
                return 0;
            float angle = float.RadiansToDegrees(_hinge.JointAngle);
            return Limits is null ? Geometry.Turn(angle) : angle;
        }
    }

    /// <summary>Degrees per second.</summary>
    public float Speed => IsMade ? float.RadiansToDegrees(_hinge.JointSpeed) : 0;

    /// <summary>How far the two anchors have come apart.</summary>
    internal float Gap => (OwnPlace - OtherPlace).Length();

    private protected override void Make()
    {
        _hinge = Add(new RevoluteJoint(OtherFlat, Own.Flat, default, default));
        _spring = null;
    }

    private protected override void Tune()
    {
        float rest = float.DegreesToRadians(Rest), reference = Nearest(rest, Turn - Middle);
        if (_hinge.ReferenceAngle != reference)
            _hinge.ReferenceAngle = reference;
        (_hinge.LocalAnchorA, _hinge.LocalAnchorB) = (OtherPoint, OwnPoint);
        Limit();
        if (Spring is not { Stiffness: > 0 } and not { Damper: > 0 })
        {
            Drop(_spring);
            _spring = null;
            return;
        }
        _spring ??= Add(new FlatWeld(OtherFlat, Own.Flat, default, default));
        (_spring.LocalAnchorA, _spring.LocalAnchorB) = (OtherPoint, OwnPoint);
        (_spring.FrequencyHz, _spring.DampingRatio) = Soften(Spring.Value.Stiffness, Spring.Value.Damper, Own.InverseInertia + (Other?.InverseInertia ?? 0));
        Aim();
    }

    private protected override void Prepare()
    {
        if (Limits is null && _spring is not null)
            Aim();
    }

    private protected override void Act(float time)
    {
        float speed = 0, torque = 0;
        _speedBefore = _hinge.JointSpeed;
        if (_rebound != 0)
            (speed, torque) = (_rebound, HardestTorque);
        else if (Motor is { } motor)
        {
            speed = float.DegreesToRadians(motor.Speed);
            bool isOutrun = speed > 0 ? _speedBefore > speed : _speedBefore < speed;
            torque = motor.FreeSpin && isOutrun ? 0 : motor.Torque;
        }
        _rebound = 0;
        if (_hinge.MotorSpeed != speed)
            _hinge.MotorSpeed = speed;   // setting any of these wakes the bodies
        if (_hinge.MaxMotorTorque != torque)
            _hinge.MaxMotorTorque = torque;
        if (_hinge.MotorEnabled != torque > 0)
            _hinge.MotorEnabled = torque > 0;
        _hinge.Enabled = _spring is null || torque > 0 || IsNearLimit(time);   // the spring holds the point as well
    }

    /// <summary>What was stopped by a limit is driven back for one substep.</summary>
    private protected override void Answer()
    {
        ForgetImpact();
        if (Limits is not { Bounce: > 0 } limits || MathF.Abs(_speedBefore) < SlowestBounce || MathF.Abs(_hinge.JointSpeed) > MathF.Abs(_speedBefore) / 2)
            return;
        bool isAtLimit = _speedBefore < 0 ? _hinge.JointAngle < _hinge.LowerLimit + LimitSlop : _hinge.JointAngle > _hinge.UpperLimit - LimitSlop;
        if (isAtLimit)
            _rebound = -limits.Bounce * _speedBefore;
    }

    /// <summary>The solver begins a substep with the impulses of the last one. Those of an impact would fling the bodies back up.</summary>
    void ForgetImpact()
    {
        ref Impulse hinge = ref ImpulseOf(_hinge), spring = ref _spring is null ? ref _noImpulse : ref ImpulseOf(_spring);
        if (!_hinge.Enabled)
            hinge = default;
        float size = Size(hinge) + Size(spring), most = MostGrowth * _impulse + ImpactSpeed * (Own.Mass + (Other?.Mass ?? 0));
        if (size > most)
            hinge = spring = default;
        _impulse = Math.Min(size, most);

        static float Size(Impulse impulse) => MathF.Abs(impulse.X) + MathF.Abs(impulse.Y);
    }

    [UnsafeAccessor(UnsafeAccessorKind.Field, Name = "_impulse")]
    static extern ref Impulse ImpulseOf(RevoluteJoint joint);

    [UnsafeAccessor(UnsafeAccessorKind.Field, Name = "_impulse")]
    static extern ref Impulse ImpulseOf(FlatWeld joint);

    /// <summary>Or might get there in this substep.</summary>
    bool IsNearLimit(float time)
    {
        float reach = NearLimit + 2 * MathF.Abs(_speedBefore) * time, angle = _hinge.JointAngle;
        return Limits is not null && (angle - reach < _hinge.LowerLimit || angle + reach > _hinge.UpperLimit);
    }

    float Middle => Limits is { } limits ? float.DegreesToRadians((limits.Min + limits.Max) / 2) : 0;

    /// <summary>The solver would hold a narrow range at its lower end.</summary>
    void Limit()
    {
        if (Limits is { } limits)
        {
            float half = float.DegreesToRadians(limits.Max - limits.Min) / 2;
            if (half < NarrowestRange)
                half = 0;
            _hinge.SetLimits(Middle - half, Middle + half);
        }
        _hinge.LimitEnabled = Limits is not null;
    }

    void Aim()
    {
        float target = float.DegreesToRadians(Spring!.Value.Target);
        _spring!.ReferenceAngle = _hinge.ReferenceAngle + Nearest(target, Limits is null ? _hinge.JointAngle : Middle);
    }
}
