using SolverWeldJoint = nkast.Aether.Physics2D.Dynamics.Joints.WeldJoint;

namespace Engine;

/// <summary>Keeps two bodies at the relative position and angle they had when the joint was created.</summary>
public sealed class WeldJoint : Joint
{
    SolverWeldJoint _weld;

    private protected override void CreateSolverJoints() => _weld = Add(new SolverWeldJoint(OtherSolverBody, Body.SolverBody, default, default));

    private protected override void UpdateSolverJoints()
    {
        (_weld.LocalAnchorA, _weld.LocalAnchorB) = (OtherLocalAnchor, LocalAnchor);
        _weld.ReferenceAngle = UnwrapAngle(InitialAngle, RelativeAngle);
    }
}
