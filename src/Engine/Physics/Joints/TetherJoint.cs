using System.Numerics;
using nkast.Aether.Physics2D.Dynamics.Joints;

namespace Engine;

/// <summary>Keeps its anchors from moving further apart than its length.</summary>
public sealed class TetherJoint : Joint
{
    const float MinLength = 0.01f,   // metres
        MinBounceSpeed = 1,   // m/s
        Slop = 0.02f;   // metres

    RopeJoint _rope;
    float _speedBeforeSubstep;

    public float Length { get; set { field = MathF.Max(value, MinLength); Wake(); } } = 1;

    /// <summary>The fraction of their speed with which the anchors bounce back when the tether is pulled taut. Has no effect below 1 m/s.</summary>
    public float Bounce { get; set; }

    private protected override void CreateSolverJoints() => _rope = Add(new RopeJoint(OtherSolverBody, Body.SolverBody, default, default));

    private protected override void UpdateSolverJoints() => (_rope.LocalAnchorA, _rope.LocalAnchorB) = (OtherLocalAnchor, LocalAnchor);

    /// <summary>The solver's rope fails when its ends meet, so it is only enabled while they are far apart.</summary>
    private protected override void OnBeforeSubstep(float time)
    {
        _rope.MaxLength = Length;
        _rope.Enabled = Vector2.Distance(WorldAnchor, OtherWorldAnchor) > Length / 2;
        _speedBeforeSubstep = GetSpeedAlong(Outward);
    }

    private protected override void OnAfterSubstep()
    {
        if (Bounce <= 0 || _speedBeforeSubstep < MinBounceSpeed || Vector2.Distance(WorldAnchor, OtherWorldAnchor) < Length - Slop)
            return;
        Vector2 outward = Outward;
        float speed = GetSpeedAlong(outward);
        if (speed > _speedBeforeSubstep / 2)
            return;   // not taut yet
        SolverVector impulse = (outward * (-Bounce * _speedBeforeSubstep - speed) / GetInverseMassAlong(outward)).ToSolver();
        Body.SolverBody.ApplyLinearImpulse(impulse, WorldAnchor.ToSolver());
        OtherSolverBody.ApplyLinearImpulse(-impulse, OtherWorldAnchor.ToSolver());
    }

    Vector2 Outward => Geometry.Normalize(WorldAnchor - OtherWorldAnchor);
}
