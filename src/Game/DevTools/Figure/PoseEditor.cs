using Mirevale.DevTools.Sandbox;

namespace Mirevale.DevTools.Figure;

/// <summary>Edits saved poses, or single moments of clips, with the mouse.</summary>
public class PoseEditor : Component
{
    const float TimeStep = 1 / 30f,   // seconds
        MaxLean = 60,   // degrees
        ViewSize = 2.2f;   // half the view height, in metres

    readonly List<PoseFile> _files = [];
    int _fileIndex;
    float _time, _previousViewSize;
    DraggableSkeleton _skeleton;

    /// <summary>The sandbox's mouse controls, which are disabled while the pose editor is open.</summary>
    public SandboxMouse mouse;
    public SandboxCamera view;

    static SController Figure => FigureSandbox.Figure;

    protected override void OnEnabled()
    {
        if (_files.Count == 0)
            _files.AddRange(PoseFile.All());
        FigureSandbox.Stand();
        FigureSandbox.SetFacing(SOrientation.right);
        Figure.ikController.ActivateIK(false, SOrientation.none);
        mouse.Enabled = false;
        (view.FixedTarget, _previousViewSize, view.camera.Size) = (Figure.animationController.Object.Position + new Vector2(0, 0.5f), view.camera.Size, ViewSize);
        Figure.animationController.EnableAnimator(false);
        _skeleton = new(Figure, static (pose, hipPosition) => Figure.animationController.animationCallbacks.pose!.ApplyPose(pose.Angles, hipPosition), MaxLean, "rleg2", "lleg2");
        Open(_fileIndex, 0);
    }

    protected override void OnDisabled()
    {
        if (!Figure.Exists())
            return;
        mouse.Enabled = true;
        (view.FixedTarget, view.camera.Size) = (null, _previousViewSize);
        Figure.animationController.PlayRunIdleAnimation();
    }

    protected override void OnFrame()
    {
        PoseFile file = _files[_fileIndex];
        Korvo.Console.LogGUI($"{file.Path}   {_time:0.00} of {file.Length:0.00} s\nPageUp, PageDown  change file\n, .  step through the clip\ndrag  move hands, feet, hip, neck or head\nEnter  save\nP  close the pose editor");
        if (ArenaEditor.TurnPage(ref _fileIndex, _files.Count))
            Open(_fileIndex, 0);
        else if (Input.Pressed(Key.Comma) || Input.Pressed(Key.Period))
            Open(_fileIndex, Math.Clamp(_time + (Input.Pressed(Key.Period) ? TimeStep : -TimeStep), 0, file.Length));
        else if (Input.Pressed(Key.Enter))
            file.SaveStickPose(_time, _skeleton.Pose, _skeleton.HipPosition);
        _skeleton.Drag(SandboxMouse.WorldPosition);
    }

    void Open(int fileIndex, float time)
    {
        (_fileIndex, _time) = (fileIndex, time);
        (StickPose pose, Vector2 hipPosition) = _files[fileIndex].GetPose(time);
        _skeleton.SetPose(pose, hipPosition);
    }
}
