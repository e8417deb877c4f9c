using Korvo.Physics;
using Mirevale.Stick.Core.Hands;

namespace Korvo.Ropes;

/// <summary>Handles figures hanging from the rope. Each figure gets a single <see cref="GrabRope"/> for both hands, which pulls the rope along.</summary>
public partial class VerletRope : IRope, IGrabListener
{
    const float RegrabDelay = 0.5f;   // seconds
    public const int HeldOrderOffset = 70;   // puts the rope between its holder's head and near arm

    public bool Grabbable;

    /// <summary>The template of the <see cref="GrabRope"/> created for each figure that grabs the rope.</summary>
    public Template GrabTemplate;

    /// <summary>The layer on which hands search for ropes.</summary>
    public LayerSet GrabMask;

    /// <summary>The maximum distance from the hands to an anchor, relative to the length of rope between them.</summary>
    public float JointLengthFactor = 1.1f;

    readonly Dictionary<SPController, GrabRope> _grabDict = [];
    bool _canGrab = true;

    /// <summary>The range of nodes between a figure and its only anchor, where the rope is kept straight.</summary>
    (int First, int Last) _tautRange;

    public bool CanBeGrabbed => Anchors.Exists(static anchor => anchor is { IsFixed: true, IsActive: true, IsFigure: false });

    public SceneObject? Grab(SPController controller, MPoint point, Vector2 velocity, Vector2 palm)
    {
        if (!Grabbable || !_canGrab)
            return null;
        if (_grabDict.TryGetValue(controller, out GrabRope? existingGrab))
            return existingGrab.Object;
        int node = Array.IndexOf(_mPoints, point);
        (RopeAnchor? previous, RopeAnchor? next) = FindAdjacentAnchors(node);
        GrabRope grab = _grabDict[controller] = GrabTemplate.Create<GrabRope>(Object);
        grab.Grab(controller, palm, velocity, node, [.. new[] { previous, next }.OfType<RopeAnchor>().Select(anchor => CreateJointArgs(anchor, node))]);
        foreach (RopeAnchor anchor in Anchors)
            anchor.IsActive &= !anchor.DeactivateOnGrab;
        Anchors.Insert(previous == null ? 0 : Anchors.IndexOf(previous) + 1, new() { T = grab.Object, IsFixed = true, Node = node });
        LineRenderer.Order += HeldOrderOffset;
        return grab.Object;
    }

    public void Ungrab(SPController controller)
    {
        if (!_grabDict.Remove(controller, out GrabRope? grab))
            return;
        Anchors.RemoveAll(anchor => anchor.T == grab.Object);
        grab.Object.Destroy();
        LineRenderer.Order -= HeldOrderOffset;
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

    /// <summary>Lets go of the rope once none of the figure's hands are holding it.</summary>
    void IGrabListener.OnUngrab(GrabLimb grabLimb)
    {
        if (grabLimb.limb.GetInParents<SPController>() is { } figure && !figure.Holds(grabLimb.lastGrabObject!))
            Ungrab(figure);
    }

    /// <summary>Returns the nearest anchors that can support a figure: one at or before the node, and one beyond it.</summary>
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

    /// <summary>Moves each figure's grip to the node that matches its distance from the anchor.</summary>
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

    /// <summary>Shifts all nodes below a figure's hands up or down the rope, and keeps the shape they form so the rope doesn't fold.</summary>
    static void ShiftNodes(Vector2[] nodes, int fromNode, int toNode)
    {
        int movedCount = nodes.Length - Math.Max(fromNode, toNode);
        Array.Copy(nodes, fromNode, nodes, toNode, movedCount);
        for (int i = toNode + movedCount; i < nodes.Length; i++)
            nodes[i] = 2 * nodes[i - 1] - nodes[i - 2];
    }
}
