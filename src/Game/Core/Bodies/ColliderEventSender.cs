namespace Mirevale.Core.Bodies;

/// <summary>Raises a scene event when an object on certain layers touches this one.</summary>
public class ColliderEventSender : Component, IContactListener, ITriggerListener
{
    public ColliderEventType eventType;   // every time or only once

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
