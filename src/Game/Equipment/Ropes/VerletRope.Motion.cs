namespace Korvo.Ropes;

/// <summary>Simulates the rope: each node keeps moving, falls, and is then brought back to the right distance from its neighbours.</summary>
public partial class VerletRope
{
    const float SimulationRate = 60,   // steps per second of game time
        VelocityRetention = 0.98f;   // fraction of its velocity a node keeps per step

    /// <summary>The gravity factor at which a rope falls as fast as everything else. Hanging ropes use a higher factor to look taut.</summary>
    internal const float FreeFallGravityFactor = 1 / SimulationRate;

    const float SleepThreshold = 2e-4f;   // metres per step; nodes slower than this count as still
    const int StepsToSleep = 20;   // steps at rest before the simulation pauses until an anchor moves
    const float GroundClearance = 0.1f;   // metres between the ground and the middle of a rope lying on it
    const float GroundVelocityRetention = 0.5f;   // fraction of its velocity a node keeps per step while sliding over the ground

    static readonly LayerSet GroundLayers = Layers.CreateSet("Default", "ground");

    public int SolveIterations = 25;   // passes over the whole rope per step
    public float Stiffness = 1;   // factor for the rest length of the rope's segments
    public float GravityFactor = 0.1f;

    readonly FixedRateTimer _stepTimer = new(SimulationRate);
    int _stillSteps;

    /// <summary>Simulates the rope after everything that holds it has moved.</summary>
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
        Vector2 gravityStep = Engine.Physics.Gravity * GravityFactor / SimulationRate;
        for (int i = 0; i < positions.Length; i++)
            (positions[i], oldPositions[i]) = (positions[i] + (positions[i] - oldPositions[i]) * VelocityRetention + gravityStep, positions[i]);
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

    /// <summary>Moves each anchor that isn't fixed to the node that matches its distance from the previous anchor.</summary>
    void UpdateSlidingAnchors()
    {
        Anchors.RemoveAll(static anchor => !anchor.T.Exists());
        if (Anchors.Find(static anchor => anchor.IsActive) is not { } first)
            return;
        (Vector2 previousPosition, int previousNode) = (first.T.Position, 0);
        foreach (RopeAnchor anchor in Anchors)
        {
            if (!anchor.IsFixed)
            {
                int node = previousNode + (int)(Vector2.Distance(previousPosition, anchor.T.Position) * NodeDesnity);
                anchor.Node = node > 0 && node < NodeCount ? node : -1;
                if (anchor.Node > 0)
                    previousPosition = anchor.T.Position;
            }
            previousNode = anchor.Node >= 0 ? anchor.Node : previousNode;
        }
    }

    /// <summary>Moves neighbouring nodes back to their rest distance. In the first segment, the second node does most of the moving, because the first is usually held in place.</summary>
    void ApplyDistanceConstraints(Vector2[] positions)
    {
        float restLength = SegmentLength * Stiffness;
        for (int i = 0; i < positions.Length - 1; i++)
        {
            Vector2 offset = positions[i] - positions[i + 1];
            float length = offset.Length();
            Vector2 correction = length > 1e-5f ? offset * ((length - restLength) / length) : default;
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

    /// <summary>Pushes nodes out of the ground, and slows down those that touch it.</summary>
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

    /// <summary>Interpolates the drawn rope between its last two simulation steps. Anchors are drawn at their current position, so the nodes between them are shifted to match.</summary>
    void UpdateLine()
    {
        (Vector2[] positions, Vector2[] oldPositions) = Nodes;
        Vector2[] linePoints = LineRenderer.Points;
        for (int i = 0; i < positions.Length; i++)
            linePoints[i] = Vector2.Lerp(oldPositions[i], positions[i], _stepTimer.Fraction);
        (int pinnedNode, Vector2 shift) = (0, default);
        foreach (RopeAnchor anchor in Anchors)
        {
            if (!IsAttached(anchor) || anchor.Node < pinnedNode)
                continue;
            Vector2 nextShift = anchor.T.Position - linePoints[anchor.Node];
            for (int i = pinnedNode + 1; i < anchor.Node; i++)
                linePoints[i] += Vector2.Lerp(shift, nextShift, (float)(i - pinnedNode) / (anchor.Node - pinnedNode));
            linePoints[anchor.Node] = anchor.T.Position;
            (pinnedNode, shift) = (anchor.Node, nextShift);
        }
        for (int i = pinnedNode + 1; i < linePoints.Length; i++)
            linePoints[i] += shift;
        if (Knot.Exists())
            (Knot.Position, Knot.Angle) = (linePoints[^1], Geometry.AngleOf(linePoints[^1] - linePoints[^2]) + 90);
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
