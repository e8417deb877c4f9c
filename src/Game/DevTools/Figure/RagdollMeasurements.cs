using Mirevale.Stick.Core.Hands;

namespace Mirevale.DevTools.Figure;

/// <summary>What can be read off a ragdoll at any moment.</summary>
static class RagdollMeasurements
{
    /// <summary>How many metres the widest open joint gapes.</summary>
    public static float GetGap(this SPController ragdoll) => GetJoints(ragdoll).Max(static joint => joint.GetGap());

    /// <summary>The same of one joint.</summary>
    public static float GetGap(this HingeJoint joint) => Vector2.Distance(joint.Object.ToWorld(joint.Anchor), joint.OtherBody!.Object.ToWorld(joint.OtherAnchor));

    /// <summary>How many metres a palm is off what it holds.</summary>
    public static float GetGap(this GrabLimb hand) =>
        hand.connectionHJ is { OtherBody: { } held } joint ? Vector2.Distance(hand.grabPoint.Position, held.Object.ToWorld(joint.OtherAnchor)) : 0;

    /// <summary>By how many degrees the worst joint is bent beyond its limits.</summary>
    public static float GetOverbend(this SPController ragdoll) => GetJoints(ragdoll).Max(joint => joint.Limits is { } limits ? Math.Max(0, Math.Max(limits.Min - joint.Angle, joint.Angle - limits.Max)) : 0);

    /// <summary>How many degrees the joints are from what their springs pull towards, on average.</summary>
    public static float GetPoseError(this SPController ragdoll) => GetJoints(ragdoll).Average(joint => MathF.Abs(joint.Angle - joint.Spring!.Value.Target));

    public static float GetMaxSpeed(this SPController ragdoll) => ragdoll.physicsLimbs.Max(limb => limb.rb.Velocity.Length());

    static IEnumerable<HingeJoint> GetJoints(SPController ragdoll) => ragdoll.physicsLimbs.Select(limb => limb.hj).OfType<HingeJoint>();
}
