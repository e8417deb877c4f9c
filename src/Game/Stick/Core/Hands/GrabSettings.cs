namespace Mirevale.Stick.Core.Hands;

/// <summary>What hands take hold of, and how firmly.</summary>
public record GrabSettings
{
    public LayerSet grabMask;

    /// <summary>In newtons. A hand that is pulled harder slips.</summary>
    public float grabBreakForce;

    /// <summary>In newton metres.</summary>
    public float grabBreakTorque = float.PositiveInfinity;

    /// <summary>Around the palm.</summary>
    public float grabRadius;

    /// <summary>Game seconds before a hand takes the same thing again.</summary>
    public float onGrabLostDelay = 0.75f;
}
