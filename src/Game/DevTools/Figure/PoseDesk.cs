using Mirevale.Stick.Core;
using Mirevale.Ui.Screens.Kit;

namespace Mirevale.DevTools.Figure;

/// <summary>Shows stored poses, and clips moment by moment. What the mouse makes of them goes back into their files.</summary>
public class PoseDesk : Component
{
    const float Reach = 0.25f, TimeStep = 1 / 30f, FreeLean = 60, ViewSize = 2.2f;

    /// <summary>What can be dragged, and the joints that turn to bring it there, nearest first. The hip has none: it moves.</summary>
    static readonly (string Limb, string[] Joints)[] Handles =
    [
        ("rarm2", ["rarm2", "rarm1"]), ("larm2", ["larm2", "larm1"]), ("rleg2", ["rleg2", "rleg1"]), ("lleg2", ["lleg2", "lleg1"]),
        ("head", ["head"]), ("spine2", ["spine2", "spine1", "spine0"]), ("spine0", []),
    ];

    readonly List<PoseFile> _files = [];
    int _file;
    float _time;
    StickPose _pose = new();
    Vector2 _hip;
    float _yardViewSize;
    (string Limb, string[] Joints)? _dragged;

    /// <summary>The yard's own: they stand back while the desk is open.</summary>
    public YardMouse mouse;
    public YardView view;

    static SController Figure => FigureYard.Figure;

    protected override void OnEnabled()
    {
        if (_files.Count == 0)
            _files.AddRange(PoseFile.All());
        FigureYard.Stand();
        FigureYard.Face(SOrientation.right);
        Figure.ikController.ActivateIK(false, SOrientation.none);
        mouse.Enabled = false;
        (view.Spot, _yardViewSize, view.camera.Size) = (Figure.animationController.Object.Position + new Vector2(0, 0.5f), view.camera.Size, ViewSize);
        Figure.animationController.EnableAnimator(false);
        Open(_file, 0);
    }

    protected override void OnDisabled()
    {
        if (!Figure.Exists())
            return;
        mouse.Enabled = true;
        (view.Spot, view.camera.Size) = (null, _yardViewSize);
        Figure.animationController.PlayRunIdleAnimation();
    }

    protected override void OnFrame()
    {
        PoseFile file = _files[_file];
        Korvo.Console.LogGUI($"{file.Path}   {_time:0.00} s of {file.Length:0.00}\nPageUp, PageDown  another file\n, .  another moment\ndrag hands, feet, hip, neck or head\nEnter  save\nP  back to the yard");
        if (Input.Pressed(Key.PageDown) || Input.Pressed(Key.PageUp))
            Open((_file + (Input.Pressed(Key.PageDown) ? 1 : _files.Count - 1)) % _files.Count, 0);
        else if (Input.Pressed(Key.Comma) || Input.Pressed(Key.Period))
            Open(_file, Math.Clamp(_time + (Input.Pressed(Key.Period) ? TimeStep : -TimeStep), 0, file.Length));
        else if (Input.Pressed(Key.Enter))
            file.SaveStickPose(_time, _pose, _hip);
        Drag();
    }

    void Open(int file, float time)
    {
        (_file, _time) = (file, time);
        (_pose, _hip) = _files[file].At(time);
        Show();
    }

    void Drag()
    {
        Vector2 at = YardMouse.Place;
        if (Input.Pointer.Pressed)
            _dragged = Handles.MinBy(handle => Vector2.Distance(PlaceOf(handle), at)) is var nearest && Vector2.Distance(PlaceOf(nearest), at) < Reach ? nearest : null;
        if (!Input.Pointer.Held)
            _dragged = null;
        if (_dragged is { } dragged)
            Move(dragged, at);
        foreach (var handle in Handles)
            Pen.World.Line(PlaceOf(handle) - new Vector2(0.04f, 0), PlaceOf(handle) + new Vector2(0.04f, 0), Paint.Crimson, 0.08f);
    }

    /// <summary>The feet stay on the ground, however hip and trunk move.</summary>
    void Move((string Limb, string[] Joints) handle, Vector2 to)
    {
        (int Foot, Vector2 At, float Angle)[] feet = Array.ConvertAll<string, (int, Vector2, float)>(["rleg3", "lleg3"], foot => (SUtils.GetLimb(foot), Bone(foot).Position, Bone(foot).Angle));
        if (handle.Limb == "spine0")
            _hip += to - Bone("spine0").Position;
        Show();
        Turn(handle, to);
        foreach (var leg in Handles.Where(other => other.Limb.Contains("leg") && other != handle))
            Turn(leg, feet.First(foot => SUtils.limbsNames[foot.Foot][0] == leg.Limb[0]).At);
        foreach ((int foot, _, float angle) in feet)
            Bend(foot, Geometry.Turn(angle - Figure.animationController.animationLimbs[foot].t.Angle));
    }

    /// <summary>Each joint in turn points the end at the goal, as far as it can.</summary>
    void Turn((string Limb, string[] Joints) handle, Vector2 goal)
    {
        for (int i = 0; i < 20; i++)
            foreach (string joint in handle.Joints)
                Bend(SUtils.GetLimb(joint), Geometry.Turn(Geometry.AngleOf(goal - Bone(joint).Position) - Geometry.AngleOf(PlaceOf(handle) - Bone(joint).Position)));
    }

    void Bend(int limb, float angle)
    {
        LimbAngleLimits limits = limb == 0 ? new(180 - FreeLean, 180 + FreeLean) : SUtils.leftLimbsAnglesLimits[limb];
        _pose.Angles[limb] = Math.Clamp(_pose.Angles[limb] + angle, limits.min, limits.max);
        Show();
    }

    void Show() => Figure.animationController.animationCallbacks.pose!.Show(_pose.Angles, _hip);

    /// <summary>The hip is its own joint; all others are dragged at the end of the bone.</summary>
    static Vector2 PlaceOf((string Limb, string[] Joints) handle) =>
        handle.Joints.Length == 0 ? Bone(handle.Limb).Position : Bone(handle.Limb).ToWorld(new(FigureInfo.Current[handle.Limb].Bone.Length(), 0));

    static SceneObject Bone(string limb) => Figure.animationController.animationLimbs[SUtils.GetLimb(limb)].t;
}
