using Korvo.Physics;

namespace Korvo.Ropes;

public static class RopeCutter
{
    const int MinNodeCount = 2;

    /// <summary>How much faster each node drifts sideways than the previous node, in metres per step. Without this drift, a perfectly straight rope would land on its end and stay upright.</summary>
    const float SidewaysDrift = 0.0003f;

    /// <summary>Cuts the rope in two at a node. Figures only stay attached to anchors on their own side of the cut.</summary>
    public static void Cut(VerletRope rope, int node)
    {
        if (!rope.SimulationEnabled)
            return;
        rope.EnableSimulation(false);
        node = Math.Max(Math.Min(node, rope.NodeCount - MinNodeCount), MinNodeCount);
        VerletRope tail = CreateTail(rope, node);
        rope.DestroyJoint();
        rope.OnCut(node);
        rope.Resize(node);
        foreach (VerletRope piece in new[] { rope, tail })
        {
            piece.EnableCollision(false, overrideGrab: !piece.CanBeGrabbed);
            piece.EnableSimulation(true);
        }
    }

    static VerletRope CreateTail(VerletRope rope, int node)
    {
        var line = new LineVisual();
        var tail = new VerletRope();
        var obj = new SceneObject($"{rope.Object.Name} (end)") { line, tail };
        line.CopyValuesFrom(rope.LineRenderer);
        tail.CopyValuesFrom(rope);
        (tail.LineRenderer, tail.GravityFactor, tail.CollidesWithGround) = (line, VerletRope.FreeFallGravityFactor, true);
        List<RopeAnchor> anchors = [.. rope.Anchors.Where(anchor => anchor.Node >= node)
            .Select(anchor => new RopeAnchor { T = anchor.T, IsFixed = anchor.IsFixed, DeactivateOnGrab = anchor.DeactivateOnGrab, IsActive = anchor.IsActive, Node = anchor.Node - node })];
        Vector2[] oldPositions = [.. rope.Nodes.OldPositions.Skip(node).Select(static (position, i) => position - new Vector2(SidewaysDrift * i, 0))];
        tail.ContructWith(new(rope.Nodes.Positions[node..], oldPositions), anchors,
            [.. rope.Points.Skip(node).Select(point => new MPoint(point) { Parent = obj })], rope.Length * (rope.NodeCount - node) / rope.NodeCount);
        if (rope.Object.Parent is { } parent)
            parent.Add(obj);
        else
            Scenes.Active.Add(obj);
        rope.Knot?.SetParent(obj);
        (tail.Knot, rope.Knot) = (rope.Knot, null);
        return tail;
    }
}
