namespace Korvo.Ropes;

public partial class VerletRope
{
    /// <summary>At a share of its length.</summary>
    public void Cut(float percent) => RopeCutter.Cut(this, (int)((NodeCount - 1) * percent));

    /// <summary>Keeps only its first nodes, and what holds them.</summary>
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

    /// <summary>Frees the body that hung on it.</summary>
    public void DestroyJoint() => _joint?.Destroy();
}
