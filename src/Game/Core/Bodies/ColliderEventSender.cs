namespace Mirevale.Core.Bodies;

/// <summary>Raises a scene event when something on the given layers touches this object.</summary>
public class ColliderEventSender : Component, IContactListener, ITriggerListener
{
    public ColliderEventType eventType;   // whether the event can fire more than once
    public ColliderEventDetectionType detectionType;
    public LayerSet collisionMask;
    public SceneEvent collisionEvent = new();

    bool _isUsed;

    public void ContactBegan(Contact contact) => HandleContact(ColliderEventDetectionType.collision, contact.Other);

    public void TriggerEntered(Collider own, Collider other) => HandleContact(ColliderEventDetectionType.trigger, other);

    void HandleContact(ColliderEventDetectionType type, Collider other)
    {
        if (type != detectionType || eventType == ColliderEventType.single && _isUsed || !collisionMask.Has(other.Object.Layer))
            return;
        _isUsed = true;
        collisionEvent.Invoke();
    }
}
