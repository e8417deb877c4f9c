using FlatWeld = nkast.Aether.Physics2D.Dynamics.Joints.WeldJoint;

namespace Engine;

/// <summary>Holds point and angle as they were when it was made.</summary>
public sealed class WeldJoint : Joint
{
    FlatWeld _weld;

    private protected override void Make() => _weld = Add(new FlatWeld(OtherFlat, Own.Flat, default, default));

    private protected override void Tune()
    {
        (_weld.LocalAnchorA, _weld.LocalAnchorB) = (OtherPoint, OwnPoint);
        _weld.ReferenceAngle = Nearest(FoundTurn, Turn);
    }
}
