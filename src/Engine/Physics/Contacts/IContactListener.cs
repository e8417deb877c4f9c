namespace Engine;

/// <summary>
/// Receives the contacts of the collider on the same object. If the object has a body, receives the contacts of all the body's colliders. Also works while the
/// component is disabled. All methods are optional, and are called after the physics step, so they can create and destroy anything.
/// </summary>
public interface IContactListener
{
    void ContactBegan(Contact contact) { }

    /// <summary>Called every step, even while the bodies are asleep.</summary>
    void ContactStays(Contact contact) { }

    /// <summary>Also called if the other collider was destroyed, deactivated or moved away.</summary>
    void ContactEnded(Contact contact) { }
}
