using Mirevale.Stick.Core.Hands;

namespace Mirevale.DevTools.Figure;

/// <summary>Measures a ragdoll's current state.</summary>
static class RagdollMeasurements
{
    /// <summary>Returns the widest gap in any of the ragdoll's joints, in metres.</summary>
    public static float GetGap(this SPController ragdoll) => GetJoints(ragdoll).Max(static joint => joint.GetGap());

    /// <summary>Returns the gap between the two bodies at the joint, in metres.</summary>
    public static float GetGap(this HingeJoint joint) => Vector2.Distance(joint.Object.ToWorld(joint.Anchor), joint.OtherBody!.Object.ToWorld(joint.OtherAnchor));

    /// <summary>Returns the distance between the palm and the point where the hand holds an object, in metres.</summary>
    public static float GetGap(this GrabLimb hand) =>
        hand.connectionHJ is { OtherBody: { } held } joint ? Vector2.Distance(hand.grabPoint.Position, held.Object.ToWorld(joint.OtherAnchor)) : 0;

    /// <summary>Returns how far the worst joint is bent beyond its limits, in degrees.</summary>
    public static float GetOverbend(this SPController ragdoll) => GetJoints(ragdoll).Max(joint => joint.Limits is { } limits ? Math.Max(0, Math.Max(limits.Min - joint.Angle, joint.Angle - limits.Max)) : 0);

    /// <summary>Returns how far the joints are from their target angles on average, in degrees.</summary>
    public static float GetPoseError(this SPController ragdoll) => GetJoints(ragdoll).Average(joint => MathF.Abs(joint.Angle - joint.Spring!.Value.Target));

    public static float GetMaxSpeed(this SPController ragdoll) => ragdoll.physicsLimbs.Max(limb => limb.rb.Velocity.Length());

    static IEnumerable<HingeJoint> GetJoints(SPController ragdoll) => ragdoll.physicsLimbs.Select(limb => limb.hj).OfType<HingeJoint>();
}
