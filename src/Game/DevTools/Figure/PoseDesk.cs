using Mirevale.DevTools.Yard;

namespace Mirevale.DevTools.Figure;

/// <summary>Shows stored poses, and clips moment by moment. What the mouse makes of them goes back into their files.</summary>
public class PoseDesk : Component
{
    const float TimeStep = 1 / 30f, FreeLean = 60, ViewSize = 2.2f;

    readonly List<PoseFile> _files = [];
    int _file;
    float _time, _yardViewSize;
    Puppet _puppet;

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
        _puppet = new(Figure, static (pose, hip) => Figure.animationController.animationCallbacks.pose!.Show(pose.Angles, hip), FreeLean, "rleg2", "lleg2");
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
        if (TrialDesk.Leaf(ref _file, _files.Count))
            Open(_file, 0);
        else if (Input.Pressed(Key.Comma) || Input.Pressed(Key.Period))
            Open(_file, Math.Clamp(_time + (Input.Pressed(Key.Period) ? TimeStep : -TimeStep), 0, file.Length));
        else if (Input.Pressed(Key.Enter))
            file.SaveStickPose(_time, _puppet.Pose, _puppet.HipPlace);
        _puppet.Drag(YardMouse.Place);
    }

    void Open(int file, float time)
    {
        (_file, _time) = (file, time);
        (StickPose pose, Vector2 hip) = _files[file].At(time);
        _puppet.Open(pose, hip);
    }
}
