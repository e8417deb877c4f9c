namespace Korvo.Ropes;

/// <summary>What holds a rope at one of its nodes, or is pulled by it.</summary>
public class RopeAnchor
{
    const float Mass = 2;

    public SceneObject T;

    /// <summary>Stays at its node. The others slide: their node is as far along the rope as they are away.</summary>
    public bool IsFixed;

    /// <summary>Lets go for good as soon as a figure takes hold of the rope.</summary>
    public bool DeactivateOnGrab;
    public bool IsActive = true;

    /// <summary>−1 for none.</summary>
    public int Node = -1;

    /// <summary>Somebody who hangs on the rope himself, and may let go.</summary>
    public bool IsFigure => T.Get<GrabRope>() != null;

    /// <summary>For joints.</summary>
    public Body GetOrAddRb() => T.Get<Body>() ?? Utils.ConfigureRb(T.Add(new Body()), Mass, kinematic: true);
}
