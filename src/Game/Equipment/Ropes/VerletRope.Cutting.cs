namespace Korvo.Ropes;

public partial class VerletRope
{
    /// <summary>Cuts the rope at a fraction of its length, from 0 to 1.</summary>
    public void Cut(float percent) => RopeCutter.Cut(this, (int)((NodeCount - 1) * percent));

    /// <summary>Shortens the rope to this many nodes, and deactivates the anchors beyond them.</summary>
    public void Resize(int nodeCount)
    {
        if (nodeCount < 2 || nodeCount > NodeCount)
            return;
        foreach (RopeAnchor anchor in Anchors)
            anchor.IsActive &= anchor.Node < nodeCount;
        UnregisterPoints();
        ContructWith(new(Nodes.Positions[..nodeCount], Nodes.OldPositions[..nodeCount]), Anchors, _mPoints[..nodeCount], Length * nodeCount / NodeCount);
        _stillSteps = 0;
    }

    /// <summary>Drops the body that was hanging from the rope.</summary>
    public void DestroyJoint() => _joint?.Destroy();
}
