namespace Mirevale.Gameplay.Stages.Enter;

/// <summary>Reports colliders that enter, stay in or leave a zone.</summary>
public class ColliderTrigger : Component, ITriggerListener
{
    /// <summary>The layers whose colliders are reported.</summary>
    public LayerSet layerMask;

    public event Action<Collider, ColliderTrigger>? OnVolumeEnterEvent, OnVolumeStayEvent, OnVolumeExitEvent;

    public ColliderTriggerState state { get; private set; }

    public void TriggerEntered(Collider own, Collider other) => Report(other, ColliderTriggerState.active, OnVolumeEnterEvent);

    public void TriggerStays(Collider own, Collider other) => Report(other, ColliderTriggerState.active, OnVolumeStayEvent);

    public void TriggerExited(Collider own, Collider other) => Report(other, ColliderTriggerState.unactive, OnVolumeExitEvent);

    void Report(Collider other, ColliderTriggerState next, Action<Collider, ColliderTrigger>? listeners)
    {
        if (!layerMask.Has(other.Object.Layer))
            return;
        state = next;
        listeners?.Invoke(other, this);
    }
}
