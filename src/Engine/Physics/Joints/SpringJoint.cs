using System.Numerics;
using nkast.Aether.Physics2D.Dynamics.Joints;

namespace Engine;

/// <summary>Pulls its anchors together while they are farther apart than Max, and pushes while they are nearer than Min.</summary>
public sealed class SpringJoint : Joint
{
    DistanceJoint _spring;

    public float Min { get; set { field = value; Wake(); } }
    public float Max { get; set { field = value; Wake(); } }

    /// <summary>Newtons for each metre, and for each metre per second.</summary>
    public float Stiffness { get; set { field = value; Wake(); } }
    public float Damper { get; set { field = value; Wake(); } }

    private protected override void Make() => _spring = Add(new DistanceJoint(OtherFlat, Own.Flat, default, default));

    private protected override void Tune() => (_spring.LocalAnchorA, _spring.LocalAnchorB) = (OtherPoint, OwnPoint);

    private protected override void Act(float time)
    {
        Vector2 way = OwnPlace - OtherPlace;
        float length = way.Length();
        _spring.Enabled = (length < Min || length > Max) && (Stiffness > 0 || Damper > 0);
        if (!_spring.Enabled)
            return;
        _spring.Length = Math.Clamp(length, Min, Max);
        (_spring.Frequency, _spring.DampingRatio) = Soften(Stiffness, Damper, YieldAlong(Geometry.Unit(way)));
    }
}
