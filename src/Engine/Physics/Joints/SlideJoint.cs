using System.Numerics;
using nkast.Aether.Physics2D.Dynamics.Joints;

namespace Engine;

/// <summary>
/// Keeps its anchor on a line through the other anchor. Unless <see cref="RotatesFreely"/> is set, also keeps the angle the bodies had when the joint was
/// created.
/// </summary>
public sealed class SlideJoint : Joint
{
    const float MinHalfRange = 0.0051f,   // metres; the solver would hold a range of less than a centimetre at 0
        Unlimited = 500;   // metres

    PrismaticJoint? _rail;
    WheelJoint? _wheel;
    RopeJoint? _rope;

    /// <summary>The direction of the line as seen on screen, in degrees relative to the other body or the world.</summary>
    public float Axis { get; set { field = value; Changed(); } }

    /// <summary>The range along the line, in metres from the other anchor.</summary>
    public float Min { get; set { field = value; Changed(); } } = float.NegativeInfinity;
    public float Max { get; set { field = value; Changed(); } } = float.PositiveInfinity;

    public bool RotatesFreely
    {
        get;
        set
        {
            if (Property.TrySet(ref field, value))
                Reconnect();
        }
    }

    public SlideDrive? Drive { get; set => Set(ref field, value); }

    /// <summary>Where the drive pulls the anchor, in metres along the line.</summary>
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
        if (RotatesFreely)
            _wheel = Add(new WheelJoint(OtherSolverBody, Body.SolverBody, default, WorldAxis));
        else
            _rail = Add(new PrismaticJoint(OtherSolverBody, Body.SolverBody, default, default, WorldAxis));
    }

    private protected override void UpdateSolverJoints()
    {
        float low = MathF.Max(Min, -Unlimited), high = MathF.Min(Max, Unlimited), middle = (low + high) / 2, halfRange = MathF.Max((high - low) / 2, MinHalfRange);
        bool isLimited = float.IsFinite(Min) || float.IsFinite(Max);
        if (_rail is not null)
        {
            _rail.LocalAnchorA = OtherLocalAnchor;
            _rail.LocalAnchorB = LocalAnchor;
            _rail.Axis = WorldAxis;
            _rail.ReferenceAngle = UnwrapAngle(InitialAngle, RelativeAngle);
            _rail.SetLimits(middle - halfRange, middle + halfRange);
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
        (_rope.LocalAnchorA, _rope.LocalAnchorB, _rope.MaxLength) = (GetPointOnAxis(middle), LocalAnchor, halfRange);
    }

    private protected override void OnBeforeSubstep(float time)
    {
        SlideDrive drive = Drive ?? default;
        Vector2 direction = WorldAxis.ToVector();
        Servo servo = new(drive.Stiffness, drive.Damper, drive.MaxForce, Target - Vector2.Dot(WorldAnchor - OtherWorldAnchor, direction), GetSpeedAlong(direction), time);
        if (_rail is not null)
        {
            (_rail.MotorSpeed, _rail.MaxMotorForce, _rail.MotorEnabled) = (servo.Speed, servo.Force, servo.Force > 0);
            return;
        }
        _wheel!.LocalAnchorA = GetPointOnAxis(Target);
        (_wheel.Frequency, _wheel.DampingRatio) = Drive is null
            ? default
            : ConvertSpring(drive.Stiffness * servo.LimitFactor, drive.Damper * servo.LimitFactor, GetInverseMassAlong(direction));
        _rope?.Enabled = (_rope.WorldAnchorB - _rope.WorldAnchorA).Length() > _rope.MaxLength / 2;   // the solver's rope fails when its ends meet
    }

    void Changed()
    {
        UpdateIfConnected();
        Wake();
    }

    SolverVector WorldAxis => OtherSolverBody.GetWorldVector(Geometry.Direction(Axis).ToSolver());

    /// <summary>Returns a point on the axis in the other body's local space.</summary>
    SolverVector GetPointOnAxis(float distance) => OtherLocalAnchor + distance * Geometry.Direction(Axis).ToSolver();
}
