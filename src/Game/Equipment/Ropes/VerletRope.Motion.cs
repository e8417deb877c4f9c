namespace Korvo.Ropes;

/// <summary>How the nodes of a rope move: each goes on as before, falls, and is then brought back to its distance from its neighbours.</summary>
public partial class VerletRope
{
    /// <summary>Turns a second of game time, and what a node keeps of its way in each.</summary>
    const float Rate = 60, Kept = 0.98f;

    /// <summary>The gravity factor with which it falls like all else. What hangs is pulled harder, and so looks taut.</summary>
    internal const float FreeFall = 1 / Rate;

    /// <summary>A rope of which no node moves farther in a turn, for so many turns, sleeps until an anchor moves.</summary>
    const float Stillness = 2e-4f;
    const int Patience = 20;

    /// <summary>In metres: the middle of a rope that lies is so far above the ground.</summary>
    const float Thickness = 0.1f;

    /// <summary>What a node keeps of its way in each turn in which it is dragged over the ground.</summary>
    const float Slip = 0.5f;

    static readonly LayerSet Grounds = Layers.Set("Default", "ground");

    /// <summary>Passes over the whole rope in each turn.</summary>
    public int SolveIterations = 25;

    /// <summary>The length of a segment at rest, as a share of what the rope's length gives it.</summary>
    public float Stiffness = 1;
    public float GravityFactor = 0.1f;

    readonly FixedRateTimer _pacer = new(Rate);
    int _still;

    /// <summary>Whatever holds a rope has moved by then.</summary>
    protected override void OnLateFrame()
    {
        if (!_isConstructed || NodeCount < FewestNodes)
            return;
        int turns = _pacer.Advance(Clock.Delta);
        if (!SimulationEnabled || _still >= Patience && !HasBeenMoved())
            return;
        for (int i = 0; i < turns && Object.Exists(); i++)
            Simulate();
        Draw();
    }

    void Simulate()
    {
        (Vector2[] at, Vector2[] before) = Nodes;
        Vector2 fall = Engine.Physics.Gravity * GravityFactor / Rate;
        for (int i = 0; i < at.Length; i++)
            (at[i], before[i]) = (at[i] + (at[i] - before[i]) * Kept + fall, at[i]);
        PlaceFreeAnchors();
        TakeUpSlack();
        for (int i = 0; i < SolveIterations; i++)
        {
            Straighten(at);
            Pin(at);
        }
        if (MeetsGround)
            Land();
        MovePoints();
        _still = IsStill() ? _still + 1 : 0;
    }

    /// <summary>Each lies as far along the rope as it is away from the one before it.</summary>
    void PlaceFreeAnchors()
    {
        Anchors.RemoveAll(static anchor => !anchor.T.Exists());
        if (Anchors.Find(static anchor => anchor.IsActive) is not { } first)
            return;
        (Vector2 from, int last) = (first.T.Position, 0);
        foreach (RopeAnchor anchor in Anchors)
        {
            if (!anchor.IsFixed)
            {
                int node = last + (int)(Vector2.Distance(from, anchor.T.Position) * NodeDesnity);
                anchor.Node = node > 0 && node < NodeCount ? node : -1;
                if (anchor.Node > 0)
                    from = anchor.T.Position;
            }
            last = anchor.Node >= 0 ? anchor.Node : last;
        }
    }

    /// <summary>The first node gives way only half as far as the others.</summary>
    void Straighten(Vector2[] at)
    {
        float rest = SegmentLength * Stiffness;
        for (int i = 0; i < at.Length - 1; i++)
        {
            Vector2 way = at[i] - at[i + 1];
            float length = way.Length();
            Vector2 mend = length > 1e-5f ? way * ((length - rest) / length) : default;
            if (i == 0)
                at[1] += mend;
            at[i] -= mend / 2;
            at[i + 1] += mend / 2;
        }
    }

    void Pin(Vector2[] at)
    {
        foreach (RopeAnchor anchor in Anchors)
            if (Holds(anchor))
                at[anchor.Node] = anchor.T.Position;
        for (int i = _taut.First + 1; i < _taut.Last; i++)
            at[i] = Vector2.Lerp(at[_taut.First], at[_taut.Last], (float)(i - _taut.First) / (_taut.Last - _taut.First));
    }

    /// <summary>Each node slides along what it meets.</summary>
    void Land()
    {
        (Vector2[] at, Vector2[] before) = Nodes;
        for (int i = 0; i < at.Length; i++)
        {
            Vector2 way = at[i] - before[i];
            if (!Engine.Physics.Raycast(before[i], way, way.Length() + Thickness, Grounds, out RayHit hit))
                continue;
            at[i] += hit.Normal * Math.Max(0, Thickness - Vector2.Dot(at[i] - hit.Point, hit.Normal));
            before[i] = Vector2.Lerp(at[i], before[i], Slip);
        }
    }

    bool Holds(RopeAnchor anchor) => anchor.IsActive && anchor.Node >= 0 && anchor.Node < NodeCount;

    void MovePoints()
    {
        Vector2[] at = Nodes.Positions;
        for (int i = 0; i < at.Length; i++)
            _mPoints[i].SetPosition(at[i]);
        _collider.Bounds = Box.Around(at);
        if (_collider.Bounds.Low.Y > DieHeight)
            return;
        SimulationEnabled = false;
        Object.Destroy();
    }

    /// <summary>Between the last two turns, as bodies are drawn between two steps. What holds it is drawn where it is, so the nodes around it are moved along.</summary>
    void Draw()
    {
        (Vector2[] at, Vector2[] before) = Nodes;
        Vector2[] drawn = LineRenderer.Points;
        for (int i = 0; i < at.Length; i++)
            drawn[i] = Vector2.Lerp(before[i], at[i], _pacer.Fraction);
        (int pinned, Vector2 shift) = (0, default);
        foreach (RopeAnchor anchor in Anchors)
        {
            if (!Holds(anchor) || anchor.Node < pinned)
                continue;
            Vector2 next = anchor.T.Position - drawn[anchor.Node];
            for (int i = pinned + 1; i < anchor.Node; i++)
                drawn[i] += Vector2.Lerp(shift, next, (float)(i - pinned) / (anchor.Node - pinned));
            drawn[anchor.Node] = anchor.T.Position;
            (pinned, shift) = (anchor.Node, next);
        }
        for (int i = pinned + 1; i < drawn.Length; i++)
            drawn[i] += shift;
        if (Knot.Exists())
            (Knot.Position, Knot.Angle) = (drawn[^1], Geometry.AngleOf(drawn[^1] - drawn[^2]) + 90);
    }

    bool IsStill()
    {
        (Vector2[] at, Vector2[] before) = Nodes;
        for (int i = 0; i < at.Length; i++)
            if (Vector2.DistanceSquared(at[i], before[i]) > Stillness * Stillness)
                return false;
        return true;
    }

    bool HasBeenMoved()
    {
        foreach (RopeAnchor anchor in Anchors)
            if (!anchor.T.Exists() || Holds(anchor) && Vector2.DistanceSquared(Nodes.Positions[anchor.Node], anchor.T.Position) > Stillness * Stillness)
                return true;
        return false;
    }
}
