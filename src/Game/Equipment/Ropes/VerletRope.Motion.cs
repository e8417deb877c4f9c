namespace Korvo.Ropes;

/// <summary>How the nodes of a rope move: each goes on as before, falls, and is then brought back to its distance from its neighbours.</summary>
public partial class VerletRope
{
    /// <summary>Turns a second of game time, and what a node keeps of its way in each.</summary>
    const float SimulationRate = 60, VelocityRetention = 0.98f;

    /// <summary>The gravity factor with which it falls like all else. What hangs is pulled harder, and so looks taut.</summary>
    internal const float FreeFallGravityFactor = 1 / SimulationRate;

    /// <summary>A rope of which no node moves farther in a turn, for so many turns, sleeps until an anchor moves.</summary>
    const float SleepThreshold = 2e-4f;
    const int StepsToSleep = 20;

    /// <summary>In metres: the middle of a rope that lies is so far above the ground.</summary>
    const float GroundClearance = 0.1f;

    /// <summary>What a node keeps of its way in each turn in which it is dragged over the ground.</summary>
    const float GroundVelocityRetention = 0.5f;

    static readonly LayerSet GroundLayers = Layers.Set("Default", "ground");

    /// <summary>Passes over the whole rope in each turn.</summary>
    public int SolveIterations = 25;

    /// <summary>The length of a segment at rest, as a share of what the rope's length gives it.</summary>
    public float Stiffness = 1;
    public float GravityFactor = 0.1f;

    readonly FixedRateTimer _stepTimer = new(SimulationRate);
    int _stillSteps;

    /// <summary>Whatever holds a rope has moved by then.</summary>
    protected override void OnLateFrame()
    {
        if (!_isConstructed || NodeCount < MinNodeCount)
            return;
        int steps = _stepTimer.Advance(Clock.Delta);
        if (!SimulationEnabled || _stillSteps >= StepsToSleep && !HasAnchorMoved())
            return;
        for (int i = 0; i < steps && Object.Exists(); i++)
            Simulate();
        UpdateLine();
    }

    void Simulate()
    {
        (Vector2[] positions, Vector2[] oldPositions) = Nodes;
        Vector2 fall = Engine.Physics.Gravity * GravityFactor / SimulationRate;
        for (int i = 0; i < positions.Length; i++)
            (positions[i], oldPositions[i]) = (positions[i] + (positions[i] - oldPositions[i]) * VelocityRetention + fall, positions[i]);
        UpdateSlidingAnchors();
        TakeUpSlack();
        for (int i = 0; i < SolveIterations; i++)
        {
            ApplyDistanceConstraints(positions);
            ApplyAnchors(positions);
        }
        if (CollidesWithGround)
            ResolveGroundCollisions();
        MovePoints();
        _stillSteps = IsStill() ? _stillSteps + 1 : 0;
    }

    /// <summary>Each lies as far along the rope as it is away from the one before it.</summary>
    void UpdateSlidingAnchors()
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
    void ApplyDistanceConstraints(Vector2[] positions)
    {
        float rest = SegmentLength * Stiffness;
        for (int i = 0; i < positions.Length - 1; i++)
        {
            Vector2 offset = positions[i] - positions[i + 1];
            float length = offset.Length();
            Vector2 correction = length > 1e-5f ? offset * ((length - rest) / length) : default;
            if (i == 0)
                positions[1] += correction;
            positions[i] -= correction / 2;
            positions[i + 1] += correction / 2;
        }
    }

    void ApplyAnchors(Vector2[] positions)
    {
        foreach (RopeAnchor anchor in Anchors)
            if (IsAttached(anchor))
                positions[anchor.Node] = anchor.T.Position;
        for (int i = _tautRange.First + 1; i < _tautRange.Last; i++)
            positions[i] = Vector2.Lerp(positions[_tautRange.First], positions[_tautRange.Last], (float)(i - _tautRange.First) / (_tautRange.Last - _tautRange.First));
    }

    /// <summary>Each node slides along what it meets.</summary>
    void ResolveGroundCollisions()
    {
        (Vector2[] positions, Vector2[] oldPositions) = Nodes;
        for (int i = 0; i < positions.Length; i++)
        {
            Vector2 offset = positions[i] - oldPositions[i];
            if (!Engine.Physics.Raycast(oldPositions[i], offset, offset.Length() + GroundClearance, GroundLayers, out RayHit hit))
                continue;
            positions[i] += hit.Normal * Math.Max(0, GroundClearance - Vector2.Dot(positions[i] - hit.Point, hit.Normal));
            oldPositions[i] = Vector2.Lerp(positions[i], oldPositions[i], GroundVelocityRetention);
        }
    }

    bool IsAttached(RopeAnchor anchor) => anchor.IsActive && anchor.Node >= 0 && anchor.Node < NodeCount;

    void MovePoints()
    {
        Vector2[] positions = Nodes.Positions;
        for (int i = 0; i < positions.Length; i++)
            _mPoints[i].SetPosition(positions[i]);
        _collider.Bounds = Box.Around(positions);
        if (_collider.Bounds.Low.Y > DieHeight)
            return;
        SimulationEnabled = false;
        Object.Destroy();
    }

    /// <summary>Between the last two turns, as bodies are drawn between two steps. What holds it is drawn where it is, so the nodes around it are moved along.</summary>
    void UpdateLine()
    {
        (Vector2[] positions, Vector2[] oldPositions) = Nodes;
        Vector2[] drawn = LineRenderer.Points;
        for (int i = 0; i < positions.Length; i++)
            drawn[i] = Vector2.Lerp(oldPositions[i], positions[i], _stepTimer.Fraction);
        (int pinned, Vector2 shift) = (0, default);
        foreach (RopeAnchor anchor in Anchors)
        {
            if (!IsAttached(anchor) || anchor.Node < pinned)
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
        (Vector2[] positions, Vector2[] oldPositions) = Nodes;
        for (int i = 0; i < positions.Length; i++)
            if (Vector2.DistanceSquared(positions[i], oldPositions[i]) > SleepThreshold * SleepThreshold)
                return false;
        return true;
    }

    bool HasAnchorMoved()
    {
        foreach (RopeAnchor anchor in Anchors)
            if (!anchor.T.Exists() || IsAttached(anchor) && Vector2.DistanceSquared(Nodes.Positions[anchor.Node], anchor.T.Position) > SleepThreshold * SleepThreshold)
                return true;
        return false;
    }
}
