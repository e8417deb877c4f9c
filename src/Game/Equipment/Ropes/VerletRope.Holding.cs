using Korvo.Physics;
using Mirevale.Stick.Core.Hands;

namespace Korvo.Ropes;

/// <summary>Who hangs on a rope. Each figure has one thing to hold, however many hands it has on it, and the rope bends to that.</summary>
public partial class VerletRope : IRope, IGrabListener
{
    const float RegrabDelay = 0.5f;

    /// <summary>Before a figure's head, and behind its arm.</summary>
    public const int HeldOrder = 70;

    public bool Grabbable;

    /// <summary>What a hand takes instead of a node.</summary>
    public Template GrabTemplate;

    /// <summary>Where hands look for it.</summary>
    public LayerSet GrabMask;

    /// <summary>How much farther than the rope is long a hand can get away from an anchor.</summary>
    public float JointLengthFactor = 1.1f;

    readonly Dictionary<SPController, GrabRope> _grabDict = [];
    bool _canGrab = true;

    /// <summary>Between a hand and the one anchor that it hangs from the rope is straight.</summary>
    (int First, int Last) _tautRange;

    public bool CanBeGrabbed => Anchors.Exists(static anchor => anchor is { IsFixed: true, IsActive: true, IsFigure: false });

    public SceneObject? Grab(SPController controller, MPoint point, Vector2 velocity, Vector2 palm)
    {
        if (!Grabbable || !_canGrab)
            return null;
        if (_grabDict.TryGetValue(controller, out GrabRope? held))
            return held.Object;
        int node = Array.IndexOf(_mPoints, point);
        (RopeAnchor? previous, RopeAnchor? next) = FindAdjacentAnchors(node);
        GrabRope grab = _grabDict[controller] = GrabTemplate.Create<GrabRope>(Object);
        grab.Grab(controller, palm, velocity, node, [.. new[] { previous, next }.OfType<RopeAnchor>().Select(anchor => CreateJointArgs(anchor, node))]);
        foreach (RopeAnchor anchor in Anchors)
            anchor.IsActive &= !anchor.DeactivateOnGrab;
        Anchors.Insert(previous == null ? 0 : Anchors.IndexOf(previous) + 1, new() { T = grab.Object, IsFixed = true, Node = node });
        LineRenderer.Order += HeldOrder;
        return grab.Object;
    }

    public void Ungrab(SPController controller)
    {
        if (!_grabDict.Remove(controller, out GrabRope? grab))
            return;
        Anchors.RemoveAll(anchor => anchor.T == grab.Object);
        grab.Object.Destroy();
        LineRenderer.Order -= HeldOrder;
        (_canGrab, _stillSteps) = (false, 0);
        this.Wait(() => _canGrab = CanBeGrabbed, RegrabDelay);
    }

    public void OnCut(int node)
    {
        foreach (GrabRope grab in _grabDict.Values)
            grab.OnRopeCut(node);
    }

    void IGrabListener.OnGrab(GrabLimb grabLimb, Body connectionRb)
    {
    }

    /// <summary>The last hand lets go for the figure.</summary>
    void IGrabListener.OnUngrab(GrabLimb grabLimb)
    {
        if (grabLimb.limb.GetInParents<SPController>() is { } figure && !figure.Holds(grabLimb.lastGrabObject!))
            Ungrab(figure);
    }

    /// <summary>The nearest ones that bear a weight: up to the node, and beyond it.</summary>
    (RopeAnchor? Previous, RopeAnchor? Next) FindAdjacentAnchors(int node)
    {
        RopeAnchor? previous = null, next = null;
        foreach (RopeAnchor anchor in Anchors)
        {
            if (!anchor.IsFixed || anchor.IsFigure || anchor.DeactivateOnGrab || !IsAttached(anchor))
                continue;
            if (anchor.Node <= node && !(anchor.Node < previous?.Node))
                previous = anchor;
            else if (anchor.Node > node && !(anchor.Node >= next?.Node))
                next = anchor;
        }
        return (previous, next);
    }

    GrabRopeJointArgs CreateJointArgs(RopeAnchor anchor, int node) =>
        new(anchor.GetOrAddRb(), JointLengthFactor * Length * Math.Abs(node - anchor.Node) / NodeCount, anchor.Node);

    /// <summary>Who gets nearer to his anchor holds a node farther up.</summary>
    void TakeUpSlack()
    {
        _tautRange = default;
        foreach (GrabRope grab in _grabDict.Values)
        {
            if (grab.HangingLength is not { } hangingLength || Anchors.Find(anchor => anchor.T == grab.Object) is not { } anchor)
                continue;
            int node = Math.Clamp((int)MathF.Ceiling(hangingLength / SegmentLength), 1, NodeCount - 1);
            ShiftNodes(Nodes.Positions, anchor.Node, node);
            ShiftNodes(Nodes.OldPositions, anchor.Node, node);
            anchor.Node = grab.Node = node;
            _tautRange = (0, node);
        }
    }

    /// <summary>The end below the hand keeps its shape and gets longer or shorter there. Nodes that came down from above would fold it.</summary>
    static void ShiftNodes(Vector2[] nodes, int from, int to)
    {
        int moved = nodes.Length - Math.Max(from, to);
        Array.Copy(nodes, from, nodes, to, moved);
        for (int i = to + moved; i < nodes.Length; i++)
            nodes[i] = 2 * nodes[i - 1] - nodes[i - 2];
    }
}
