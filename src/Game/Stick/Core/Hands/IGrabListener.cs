namespace Mirevale.Stick.Core.Hands;

/// <summary>What wants to know when a hand takes hold of it.</summary>
public interface IGrabListener
{
    /// <summary>The body is the one that the hand now hangs on.</summary>
    void OnGrab(GrabLimb grabLimb, Body connectionRb);

    /// <summary>It was let go of, or the hand was torn off.</summary>
    void OnUngrab(GrabLimb grabLimb);
}
