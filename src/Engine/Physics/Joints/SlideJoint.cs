using System.Numerics;
using nkast.Aether.Physics2D.Dynamics.Joints;

namespace Engine;

/// <summary>Keeps its anchor on a line through the other anchor, and the angle that it had when it was made unless it turns freely.</summary>
public sealed class SlideJoint : Joint
{
    /// <summary>The solver holds a range narrower than a centimetre at 0; half a kilometre is as good as endless.</summary>
    const float MinHalfRange = 0.0051f, Unlimited = 500;

    PrismaticJoint? _rail;
    WheelJoint? _wheel;
    RopeJoint? _rope;

    /// <summary>The line's direction as seen, in degrees against the other body or the world.</summary>
    public float Axis { get; set { field = value; Changed(); } }

    /// <summary>How far it goes along the line, in metres from the other anchor.</summary>
    public float Min { get; set { field = value; Changed(); } } = float.NegativeInfinity;
    public float Max { get; set { field = value; Changed(); } } = float.PositiveInfinity;

    public bool TurnsFreely
    {
        get;
        set
        {
            if (Property.TrySet(ref field, value))
                Reconnect();
        }
    }

    public SlideDrive? Drive { get; set => Set(ref field, value); }

    /// <summary>Where on the line the drive draws it.</summary>
    public float Target
    {
        get;
        set
        {
            if (Property.TrySet(ref field, value))
                WakeIfChanged(value, threshold: 0.01f);
        }
    }

    private protected override void CreateSolverJoints()
    {
        (_rail, _wheel, _rope) = (null, null, null);
        if (TurnsFreely)
            _wheel = Add(new WheelJoint(OtherSolverBody, Body.SolverBody, default, WorldAxis));
        else
            _rail = Add(new PrismaticJoint(OtherSolverBody, Body.SolverBody, default, default, WorldAxis));
    }

    private protected override void UpdateSolverJoints()
    {
        float low = MathF.Max(Min, -Unlimited), high = MathF.Min(Max, Unlimited), middle = (low + high) / 2, half = MathF.Max((high - low) / 2, MinHalfRange);
        bool isLimited = float.IsFinite(Min) || float.IsFinite(Max);
        if (_rail is not null)
        {
            _rail.LocalAnchorA = OtherLocalAnchor;
            _rail.LocalAnchorB = LocalAnchor;
            _rail.Axis = WorldAxis;
            _rail.ReferenceAngle = NearestTurn(InitialAngle, RelativeAngle);
            _rail.SetLimits(middle - half, middle + half);
            _rail.LimitEnabled = isLimited;
            return;
        }
        (_wheel!.LocalAnchorB, _wheel.Axis) = (LocalAnchor, WorldAxis);
        if (!isLimited)
        {
            Remove(_rope);
            _rope = null;
            return;
        }
        _rope ??= Add(new RopeJoint(OtherSolverBody, Body.SolverBody, default, default));
        (_rope.LocalAnchorA, _rope.LocalAnchorB, _rope.MaxLength) = (PointOnAxis(middle), LocalAnchor, half);
    }

    private protected override void OnBeforeSubstep(float time)
    {
        SlideDrive drive = Drive ?? default;
        Vector2 line = WorldAxis.ToVector();
        Servo servo = new(drive.Stiffness, drive.Damper, drive.MaxForce, Target - Vector2.Dot(WorldAnchor - OtherWorldAnchor, line), SpeedAlong(line), time);
        if (_rail is not null)
        {
            (_rail.MotorSpeed, _rail.MaxMotorForce, _rail.MotorEnabled) = (servo.Speed, servo.Force, servo.Force > 0);
            return;
        }
        _wheel!.LocalAnchorA = PointOnAxis(Target);
        (_wheel.Frequency, _wheel.DampingRatio) = Drive is null
            ? default
            : SpringSettings(drive.Stiffness * servo.LimitFactor, drive.Damper * servo.LimitFactor, InverseEffectiveMassAlong(line));
        _rope?.Enabled = (_rope.WorldAnchorB - _rope.WorldAnchorA).Length() > _rope.MaxLength / 2;   // it fails where its ends meet
    }

    void Changed()
    {
        UpdateIfConnected();
        Wake();
    }

    /// <summary>In the world.</summary>
    SolverVector WorldAxis => OtherSolverBody.GetWorldVector(Geometry.Direction(Axis).ToSolver());

    /// <summary>A point of the line, as the other body has it.</summary>
    SolverVector PointOnAxis(float distance) => OtherLocalAnchor + distance * Geometry.Direction(Axis).ToSolver();
}
