using System.Numerics;
using nkast.Aether.Physics2D.Dynamics.Joints;

namespace Engine;

/// <summary>Lets its anchors go no farther apart than its length.</summary>
public sealed class TetherJoint : Joint
{
    const float Shortest = 0.01f, SlowestBounce = 1, Slop = 0.02f;

    RopeJoint _rope;
    float _speedBefore;

    public float Length { get; set { field = MathF.Max(value, Shortest); Wake(); } } = 1;

    /// <summary>0 to 1: what is left of the speed at which it is pulled taut. Begins at 1 m/s.</summary>
    public float Bounce { get; set; }

    private protected override void Make() => _rope = Add(new RopeJoint(OtherFlat, Own.Flat, default, default));

    private protected override void Tune() => (_rope.LocalAnchorA, _rope.LocalAnchorB) = (OtherPoint, OwnPoint);

    /// <summary>The solver fails where the anchors meet.</summary>
    private protected override void Act(float time)
    {
        _rope.MaxLength = Length;
        _rope.Enabled = Vector2.Distance(OwnPlace, OtherPlace) > Length / 2;
        _speedBefore = SpeedAlong(Outward);
    }

    private protected override void Answer()
    {
        if (Bounce <= 0 || _speedBefore < SlowestBounce || Vector2.Distance(OwnPlace, OtherPlace) < Length - Slop)
            return;
        Vector2 outward = Outward;
        float speed = SpeedAlong(outward);
        if (speed > _speedBefore / 2)
            return;   // it isn't taut yet
        FlatVector blow = (outward * (-Bounce * _speedBefore - speed) / YieldAlong(outward)).ToFlat();
        Own.Flat.ApplyLinearImpulse(blow, OwnPlace.ToFlat());
        OtherFlat.ApplyLinearImpulse(-blow, OtherPlace.ToFlat());
    }

    Vector2 Outward => Geometry.Unit(OwnPlace - OtherPlace);
}
