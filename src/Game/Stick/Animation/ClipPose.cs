namespace Mirevale.Stick.Animation;

/// <summary>The pose animated by clips: an angle for each joint, as in <see cref="StickPose"/>, and an offset for the hip. After each animation update, the pose is applied to the skeleton, mirrored if the figure faces left.</summary>
[Order(-100)]
public class ClipPose : Component
{
    Vector2[] _jointPositions;

    public SAController skeleton;

    public float hipX, hipY;
    public float spine0 = 180, spine1, spine2, head;
    public float rarm1, rarm2, larm1, larm2;
    public float rleg1, rleg2, rleg3 = -90, lleg1, lleg2, lleg3 = -90;

    /// <summary>Applies the animated pose to the skeleton. Also resets the joints' positions, which are slightly off after the skeleton has copied a ragdoll.</summary>
    public void Apply() => ApplyPose([spine0, spine1, spine2, head, rarm1, rarm2, larm1, larm2, rleg1, rleg2, rleg3, lleg1, lleg2, lleg3], new(hipX, hipY));

    /// <summary>Puts the skeleton in a given pose, which the next animation update overwrites.</summary>
    public void ApplyPose(ReadOnlySpan<float> angles, Vector2 hipOffset)
    {
        float facing = skeleton.Controller is { Orientation: SOrientation.left } ? -1 : 1;
        for (int i = 0; i < angles.Length; i++)
        {
            SAnimationLimb limb = skeleton.animationLimbs[i];
            Vector2 joint = limb.t.Parent == skeleton.Object ? _jointPositions[i] + new Vector2(facing * hipOffset.X, hipOffset.Y) : _jointPositions[i];
            limb.t.LocalTransform = limb.t.LocalTransform with { Position = joint, Angle = skeleton.GetZeroAngle(i) + facing * angles[i] };
        }
    }

    protected override void OnCreated() => _jointPositions = Array.ConvertAll(skeleton.animationLimbs, limb => limb.t.LocalPosition);

    protected override void OnLateFrame()
    {
        if (skeleton.anim.Enabled)
            Apply();
    }
}
