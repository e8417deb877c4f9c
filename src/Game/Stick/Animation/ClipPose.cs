namespace Mirevale.Stick.Animation;

/// <summary>The pose that clips move: the angle of each joint, as in a StickPose, and how far the hip is from its place. The limbs take it after the clips have moved it, mirrored if their figure faces left.</summary>
[Order(-100)]
public class ClipPose : Component
{
    Vector2[] _jointPositions;

    public SAController skeleton;

    public float hipX, hipY;
    public float spine0 = 180, spine1, spine2, head;
    public float rarm1, rarm2, larm1, larm2;
    public float rleg1, rleg2, rleg3 = -90, lleg1, lleg2, lleg3 = -90;

    /// <summary>Closes all joints too: whoever laid the skeleton on the ragdoll has pulled them apart.</summary>
    public void Apply() => ApplyPose([spine0, spine1, spine2, head, rarm1, rarm2, larm1, larm2, rleg1, rleg2, rleg3, lleg1, lleg2, lleg3], new(hipX, hipY));

    /// <summary>Another pose, until clips move the limbs again.</summary>
    public void ApplyPose(ReadOnlySpan<float> angles, Vector2 hip)
    {
        float side = skeleton.Controller is { Orientation: SOrientation.left } ? -1 : 1;
        for (int i = 0; i < angles.Length; i++)
        {
            SAnimationLimb limb = skeleton.animationLimbs[i];
            Vector2 joint = limb.t.Parent == skeleton.Object ? _jointPositions[i] + new Vector2(side * hip.X, hip.Y) : _jointPositions[i];
            limb.t.LocalTransform = limb.t.LocalTransform with { Position = joint, Angle = skeleton.GetZeroAngle(i) + side * angles[i] };
        }
    }

    protected override void OnCreated() => _jointPositions = Array.ConvertAll(skeleton.animationLimbs, limb => limb.t.LocalPosition);

    protected override void OnLateFrame()
    {
        if (skeleton.anim.Enabled)
            Apply();
    }
}
