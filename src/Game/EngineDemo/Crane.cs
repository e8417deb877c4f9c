namespace Mirevale.EngineDemo;

/// <summary>Holds a load on a rope, drops it on command, and fetches the next one.</summary>
public sealed class Crane : Component
{
    const float RopeLength = 4.5f;   // metres
    const int MaxDroppedLoads = 9;   // when there are this many, the oldest one disappears

    public Template Load;
    public LineVisual Rope;

    /// <summary>Where the rope is attached to a load, in the load's local space.</summary>
    public Vector2 Ring = new(0, 0.5f);
    public float Swing = 14;   // degrees from vertical at which the first load starts to swing

    readonly Queue<SceneObject> _droppedLoads = [];
    TetherJoint? _ropeJoint;

    [SceneCall]
    public void Drop()
    {
        if (!_ropeJoint.Exists()) return;
        _droppedLoads.Enqueue(_ropeJoint.Object);
        if (_droppedLoads.Count == MaxDroppedLoads) _droppedLoads.Dequeue().Destroy();
        _ropeJoint.Destroy();
        Run(FetchNext());
    }

    protected override void OnStarted() => Fetch(Geometry.Direction(Swing - 90) * RopeLength);

    protected override void OnLateFrame()
    {
        Rope.Enabled = _ropeJoint.Exists();
        if (_ropeJoint.Exists()) Rope.Points = [Object.Position, _ropeJoint.Object.ToWorld(_ropeJoint.Anchor)];
    }

    IEnumerator<After> FetchNext()
    {
        yield return After.Seconds(0.8f);
        Fetch(new(0.6f, 2));
    }

    void Fetch(Vector2 startOffset)
    {
        SceneObject load = Load.Create(Object);
        load.Position = Object.Position + startOffset - Ring;
        _ropeJoint = load.Add(new TetherJoint { Anchor = Ring, OtherAnchor = Object.Position, Length = RopeLength });
    }
}
