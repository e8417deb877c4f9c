namespace Engine;

/// <summary>
/// Receives the contacts of the collider on its object or, if that has a body, of all the body's colliders, even while disabled. All methods are optional. They
/// are called after the physics step, so they can create and destroy anything.
/// </summary>
public interface IContactListener
{
    void ContactBegan(Contact contact) { }

    /// <summary>Called every step, even while the bodies are asleep.</summary>
    void ContactStays(Contact contact) { }

    /// <summary>Also called if the other collider was destroyed, deactivated or moved away.</summary>
    void ContactEnded(Contact contact) { }
}
