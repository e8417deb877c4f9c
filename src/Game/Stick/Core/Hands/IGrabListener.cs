namespace Mirevale.Stick.Core.Hands;

/// <summary>Is notified when a hand grabs or releases its object.</summary>
public interface IGrabListener
{
    /// <summary>Called when a hand grabs the object. `connectionRb` is the body the hand is now attached to.</summary>
    void OnGrab(GrabLimb grabLimb, Body connectionRb);

    /// <summary>Called when a hand lets go of the object or is torn off it.</summary>
    void OnUngrab(GrabLimb grabLimb);
}
