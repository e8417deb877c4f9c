namespace Mirevale.Stick.Core.Hands;

/// <summary>The layers hands can grab, and the strength of their grip.</summary>
public record GrabSettings
{
    public LayerSet grabMask;
    public float grabBreakForce;   // newtons; a stronger pull makes the hand slip
    public float grabBreakTorque = float.PositiveInfinity;   // N·m
    public float grabRadius;   // metres around the palm
    public float onGrabLostDelay = 0.75f;   // seconds before a hand can grab the same object again
}
