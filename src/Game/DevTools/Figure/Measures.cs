using Mirevale.Stick.Core.Hands;

namespace Mirevale.DevTools.Figure;

/// <summary>What can be read off a ragdoll at any moment.</summary>
static class Measures
{
    /// <summary>How many metres the widest open joint gapes.</summary>
    public static float Gap(this SPController ragdoll) => Joints(ragdoll).Max(static joint => joint.Gap());

    /// <summary>The same of one joint.</summary>
    public static float Gap(this HingeJoint joint) => Vector2.Distance(joint.Object.ToWorld(joint.Anchor), joint.OtherBody!.Object.ToWorld(joint.OtherAnchor));

    /// <summary>How many metres a palm is off what it holds.</summary>
    public static float Gap(this GrabLimb hand) =>
        hand.connectionHJ is { OtherBody: { } held } joint ? Vector2.Distance(hand.grabPoint.Position, held.Object.ToWorld(joint.OtherAnchor)) : 0;

    /// <summary>By how many degrees the worst joint is bent beyond its limits.</summary>
    public static float Overbend(this SPController ragdoll) => Joints(ragdoll).Max(joint => joint.Limits is { } limits ? Math.Max(0, Math.Max(limits.Min - joint.Angle, joint.Angle - limits.Max)) : 0);

    /// <summary>How many degrees the joints are from what their springs pull towards, on average.</summary>
    public static float OffPose(this SPController ragdoll) => Joints(ragdoll).Average(joint => MathF.Abs(joint.Angle - joint.Spring!.Value.Target));

    public static float Fastest(this SPController ragdoll) => ragdoll.physicsLimbs.Max(limb => limb.rb.Velocity.Length());

    static IEnumerable<HingeJoint> Joints(SPController ragdoll) => ragdoll.physicsLimbs.Select(limb => limb.hj).OfType<HingeJoint>();
}
