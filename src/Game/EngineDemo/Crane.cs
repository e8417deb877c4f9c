namespace Mirevale.EngineDemo;

/// <summary>Holds a load on a rope, lets it fall when told to, and fetches the next.</summary>
public sealed class Crane : Component
{
    const float RopeLength = 4.5f;

    /// <summary>Of so many loads that were dropped, the oldest goes.</summary>
    const int Most = 9;

    public Template Load;
    public LineVisual Rope;

    /// <summary>Where a load is tied.</summary>
    public Vector2 Ring = new(0, 0.5f);

    /// <summary>Degrees by which the first load swings.</summary>
    public float Swing = 14;

    readonly Queue<SceneObject> _dropped = [];
    TetherJoint? _knot;

    [SceneCall]
    public void Drop()
    {
        if (!_knot.Exists()) return;
        _dropped.Enqueue(_knot.Object);
        if (_dropped.Count == Most) _dropped.Dequeue().Destroy();
        _knot.Destroy();
        Run(FetchNext());
    }

    protected override void OnStarted() => Fetch(Geometry.Direction(Swing - 90) * RopeLength);

    protected override void OnLateFrame()
    {
        Rope.Enabled = _knot.Exists();
        if (_knot.Exists()) Rope.Points = [Object.Position, _knot.Object.ToWorld(_knot.Anchor)];
    }

    IEnumerator<After> FetchNext()
    {
        yield return After.Seconds(0.8f);
        Fetch(new(0.6f, 2));
    }

    void Fetch(Vector2 from)
    {
        SceneObject load = Load.Create(Object);
        load.Position = Object.Position + from - Ring;
        _knot = load.Add(new TetherJoint { Anchor = Ring, OtherAnchor = Object.Position, Length = RopeLength });
    }
}
