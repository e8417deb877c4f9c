namespace Mirevale.Stick.Core.Hands;

/// <summary>A hand and what it holds.</summary>
public class GrabLimb
{
    public Body limb;

    /// <summary>The palm.</summary>
    public SceneObject grabPoint;
    public string limbName;

    /// <summary>Between the hand and what it holds.</summary>
    public HingeJoint? connectionHJ;

    /// <summary>Game time at which it last took hold or let go.</summary>
    public double lastGrabTime = double.NegativeInfinity;
    public SceneObject? lastGrabObject;

    /// <summary>At the top of that, which may be gone by now, as what a hand holds of a rope is.</summary>
    public SceneObject? lastGrabTop;
    public GrabLimbState state;
    public IGrabListener? lastGrabListener;
}
