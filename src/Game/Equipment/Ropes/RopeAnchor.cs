namespace Korvo.Ropes;

/// <summary>Attaches a rope to an object at one of the rope's nodes.</summary>
public class RopeAnchor
{
    const float Mass = 2;   // kg

    public SceneObject T;

    /// <summary>Whether the anchor stays at its node. Otherwise, it slides along the rope to match its distance from the previous anchor.</summary>
    public bool IsFixed;

    /// <summary>Whether the anchor lets go for good when a figure grabs the rope.</summary>
    public bool DeactivateOnGrab;
    public bool IsActive = true;
    public int Node = -1;   // −1 if the anchor isn't at any node

    /// <summary>Whether the anchor is a figure holding on to the rope. Such an anchor can't hold the rope up.</summary>
    public bool IsFigure => T.Get<GrabRope>() != null;
    public Body GetOrAddRb() => T.Get<Body>() ?? Utils.ConfigureRb(T.Add(new Body()), Mass, kinematic: true);
}
