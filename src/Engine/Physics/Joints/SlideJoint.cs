using System.Numerics;
using nkast.Aether.Physics2D.Dynamics.Joints;

namespace Engine;

/// <summary>Keeps its anchor on a line through the other anchor, and the angle that it had when it was made unless it turns freely.</summary>
public sealed class SlideJoint : Joint
{
    /// <summary>The solver holds a range narrower than a centimetre at 0; half a kilometre is as good as endless.</summary>
    const float NarrowestHalf = 0.0051f, Endless = 500;

    PrismaticJoint? _rail;
    WheelJoint? _wheel;
    RopeJoint? _reach;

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
            if (Property.Change(ref field, value))
                Remake();
        }
    }

    public SlideDrive? Drive { get; set => Set(ref field, value); }

    /// <summary>Where on the line the drive draws it.</summary>
    public float Target
    {
        get;
        set
        {
            if (Property.Change(ref field, value))
                WakeFor(value, least: 0.01f);
        }
    }

    private protected override void Make()
    {
        (_rail, _wheel, _reach) = (null, null, null);
        if (TurnsFreely)
            _wheel = Add(new WheelJoint(OtherFlat, Own.Flat, default, Line));
        else
            _rail = Add(new PrismaticJoint(OtherFlat, Own.Flat, default, default, Line));
    }

    private protected override void Tune()
    {
        float low = MathF.Max(Min, -Endless), high = MathF.Min(Max, Endless), middle = (low + high) / 2, half = MathF.Max((high - low) / 2, NarrowestHalf);
        bool isLimited = float.IsFinite(Min) || float.IsFinite(Max);
        if (_rail is not null)
        {
            _rail.LocalAnchorA = OtherPoint;
            _rail.LocalAnchorB = OwnPoint;
            _rail.Axis = Line;
            _rail.ReferenceAngle = Nearest(FoundTurn, Turn);
            _rail.SetLimits(middle - half, middle + half);
            _rail.LimitEnabled = isLimited;
            return;
        }
        (_wheel!.LocalAnchorB, _wheel.Axis) = (OwnPoint, Line);
        if (!isLimited)
        {
            Drop(_reach);
            _reach = null;
            return;
        }
        _reach ??= Add(new RopeJoint(OtherFlat, Own.Flat, default, default));
        (_reach.LocalAnchorA, _reach.LocalAnchorB, _reach.MaxLength) = (At(middle), OwnPoint, half);
    }

    private protected override void Act(float time)
    {
        SlideDrive drive = Drive ?? default;
        Vector2 line = Line.ToVector();
        Servo servo = new(drive.Stiffness, drive.Damper, drive.MaxForce, Target - Vector2.Dot(OwnPlace - OtherPlace, line), SpeedAlong(line), time);
        if (_rail is not null)
        {
            (_rail.MotorSpeed, _rail.MaxMotorForce, _rail.MotorEnabled) = (servo.Speed, servo.Force, servo.Force > 0);
            return;
        }
        _wheel!.LocalAnchorA = At(Target);
        (_wheel.Frequency, _wheel.DampingRatio) = Drive is null
            ? default
            : Soften(drive.Stiffness * servo.Share, drive.Damper * servo.Share, YieldAlong(line));
        _reach?.Enabled = (_reach.WorldAnchorB - _reach.WorldAnchorA).Length() > _reach.MaxLength / 2;   // it fails where its ends meet
    }

    void Changed()
    {
        Retune();
        Wake();
    }

    /// <summary>In the world.</summary>
    FlatVector Line => OtherFlat.GetWorldVector(Geometry.Direction(Axis).ToFlat());

    /// <summary>A point of the line, as the other body has it.</summary>
    FlatVector At(float slid) => OtherPoint + slid * Geometry.Direction(Axis).ToFlat();
}
