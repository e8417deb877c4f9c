namespace Mirevale.DevTools.Figure;

/// <summary>A skeleton that can be posed by dragging its hip, hands, feet, neck and head.</summary>
/// <param name="applyPose">Applies the joint angles and the hip's position to the figure.</param>
/// <param name="maxLean">How far the hip can lean to either side, in degrees.</param>
/// <param name="pinnedLimbs">Limbs whose ends stay in place while another limb is dragged.</param>
sealed class DraggableSkeleton(SController figure, Action<StickPose, Vector2> applyPose, float maxLean, params string[] pinnedLimbs)
{
    const float GrabRadius = 0.25f;   // metres
    const string Hip = "spine0";

    /// <summary>The limbs that can be dragged, with the joints that bend to move them, nearest joint first. The hip has no joints, because it is moved directly.</summary>
    static readonly Dictionary<string, string[]> Handles = new()
    {
        ["rarm2"] = ["rarm2", "rarm1"], ["larm2"] = ["larm2", "larm1"], ["rleg2"] = ["rleg2", "rleg1"], ["lleg2"] = ["lleg2", "lleg1"],
        ["head"] = ["head"], ["spine2"] = ["spine2", "spine1", "spine0"], [Hip] = [],
    };

    string? _draggedHandle;

    public StickPose Pose { get; private set; } = new();
    public Vector2 HipPosition { get; private set; }

    public void SetPose(StickPose pose, Vector2 hipPosition)
    {
        (Pose, HipPosition) = (pose, hipPosition);
        Show();
    }

    /// <summary>Lets the mouse drag the limbs, and draws their handles. Call this every frame.</summary>
    public void Drag(Vector2 mouse)
    {
        if (Input.Pointer.Pressed)
            _draggedHandle = FindHandle(mouse);
        if (!Input.Pointer.Held)
            _draggedHandle = null;
        if (_draggedHandle != null)
            MoveHandle(_draggedHandle, mouse);
        foreach (string handle in Handles.Keys)
            DebugDraw.World.Line(GetHandlePosition(handle) - new Vector2(0.04f, 0), GetHandlePosition(handle) + new Vector2(0.04f, 0), Palette.Crimson, 0.08f);
    }

    /// <summary>Returns the handle under the mouse, if any.</summary>
    public string? FindHandle(Vector2 mouse) =>
        Handles.Keys.MinBy(handle => Vector2.Distance(GetHandlePosition(handle), mouse)) is { } nearest && Vector2.Distance(GetHandlePosition(nearest), mouse) < GrabRadius ? nearest : null;

    /// <summary>Moves the hip or the far end of a limb to a position. The feet keep their angles.</summary>
    public void MoveHandle(string handle, Vector2 target)
    {
        (string Limb, Vector2 End)[] ends = Array.ConvertAll(pinnedLimbs, limb => (limb, GetHandlePosition(limb)));
        (int Limb, float Angle)[] feet = Array.ConvertAll<string, (int, float)>(["rleg3", "lleg3"], foot => (SUtils.GetLimb(foot), GetBone(foot).Angle));
        if (handle == Hip)
            HipPosition += target - GetBone(Hip).Position;
        Show();
        MoveLimbEnd(handle, target);
        foreach ((string limb, Vector2 end) in ends)
            if (limb != handle)
                MoveLimbEnd(limb, end);
        foreach ((int foot, float angle) in feet)
            BendJoint(foot, Geometry.NormalizeAngle(angle - figure.animationController.animationLimbs[foot].t.Angle));
    }

    public void BendJoint(int limb, float angleChange)
    {
        LimbAngleLimits limits = limb == 0 ? new(180 - maxLean, 180 + maxLean) : SUtils.leftLimbsAnglesLimits[limb];
        Pose.Angles[limb] = Math.Clamp(Pose.Angles[limb] + angleChange, limits.min, limits.max);
        Show();
    }

    /// <summary>Moves the far end of a limb towards the target by bending each of its joints in turn, within the joints' limits.</summary>
    void MoveLimbEnd(string handle, Vector2 target)
    {
        for (int i = 0; i < 20; i++)
            foreach (string joint in Handles[handle])
                BendJoint(SUtils.GetLimb(joint), Geometry.NormalizeAngle(Geometry.AngleOf(target - GetBone(joint).Position) - Geometry.AngleOf(GetHandlePosition(handle) - GetBone(joint).Position)));
    }

    void Show() => applyPose(Pose, HipPosition);

    /// <summary>Returns the position of a limb's handle: the end of the limb's bone or, for the hip, its joint.</summary>
    Vector2 GetHandlePosition(string handle) => handle == Hip ? GetBone(handle).Position : GetBone(handle).ToWorld(new(FigureInfo.Current[handle].Bone.Length(), 0));

    SceneObject GetBone(string limb) => figure.animationController.animationLimbs[SUtils.GetLimb(limb)].t;
}
