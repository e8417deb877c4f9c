using System.Numerics;
using nkast.Aether.Physics2D.Dynamics.Joints;

namespace Engine;

/// <summary>
/// Pulls its anchors together while they are further apart than <see cref="Max"/>, and pushes them apart while they are closer than <see cref="Min"/>.
/// </summary>
public sealed class SpringJoint : Joint
{
    DistanceJoint _spring;

    public float Min { get; set { field = value; Wake(); } }
    public float Max { get; set { field = value; Wake(); } }
    public float Stiffness { get; set { field = value; Wake(); } }   // N/m
    public float Damper { get; set { field = value; Wake(); } }   // N·s/m

    private protected override void CreateSolverJoints() => _spring = Add(new DistanceJoint(OtherSolverBody, Body.SolverBody, default, default));

    private protected override void UpdateSolverJoints() => (_spring.LocalAnchorA, _spring.LocalAnchorB) = (OtherLocalAnchor, LocalAnchor);

    private protected override void OnBeforeSubstep(float time)
    {
        Vector2 offset = WorldAnchor - OtherWorldAnchor;
        float length = offset.Length();
        _spring.Enabled = (length < Min || length > Max) && (Stiffness > 0 || Damper > 0);
        if (!_spring.Enabled)
            return;
        _spring.Length = Math.Clamp(length, Min, Max);
        (_spring.Frequency, _spring.DampingRatio) = ConvertSpring(Stiffness, Damper, GetInverseMassAlong(Geometry.Normalize(offset)));
    }
}
