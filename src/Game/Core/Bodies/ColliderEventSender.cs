namespace Mirevale.Core.Bodies;

/// <summary>Tells the level when something on certain layers touches it.</summary>
public class ColliderEventSender : Component, IContactListener, ITriggerListener
{
    /// <summary>Whether it does so every time, or only the first.</summary>
    public ColliderEventType eventType;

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
