namespace Mirevale.Stick.Core.Hands;

/// <summary>A hand and what it holds.</summary>
public class GrabLimb
{
    public Body limb;
    public SceneObject grabPoint;   // the palm
    public string limbName;

    /// <summary>The joint between the hand and whatever it holds.</summary>
    public HingeJoint? connectionHJ;
    public double lastGrabTime = double.NegativeInfinity;   // when the hand last grabbed something or let go
    public SceneObject? lastGrabObject;

    /// <summary>The topmost parent of <see cref="lastGrabObject"/>. Still identifies what was grabbed after that object is gone, e.g. a rope's temporary grip.</summary>
    public SceneObject? lastGrabRoot;
    public GrabLimbState state;
    public IGrabListener? lastGrabListener;
}
