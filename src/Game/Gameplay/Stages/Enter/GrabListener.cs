using Mirevale.Stick.Core.Hands;

namespace Mirevale.Gameplay.Stages.Enter;

/// <summary>Reports when a hand grabs or lets go of the object.</summary>
public class GrabListener : Component, IGrabListener
{
    public event Action<GrabLimb, Body>? OnGrabEvent;
    public event Action<GrabLimb>? OnUngrabEvent;

    public bool isGrabed { get; private set; }

    public void OnGrab(GrabLimb grabLimb, Body connectionRb)
    {
        isGrabed = true;
        OnGrabEvent?.Invoke(grabLimb, connectionRb);
    }

    public void OnUngrab(GrabLimb grabLimb)
    {
        isGrabed = false;
        OnUngrabEvent?.Invoke(grabLimb);
    }
}
