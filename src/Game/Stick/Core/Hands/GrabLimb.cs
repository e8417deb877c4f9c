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

    /// <summary>The topmost parent of <see cref="lastGrabObject"/>, which may no longer exist itself. For example, a rope's grip disappears when the hand lets go.</summary>
    public SceneObject? lastGrabRoot;
    public GrabLimbState state;
    public IGrabListener? lastGrabListener;
}
