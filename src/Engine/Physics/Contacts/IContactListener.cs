namespace Engine;

/// <summary>
/// Hears of contacts, on the object of a collider or of its body, whether or not it is enabled. All come after the step, so they may create and destroy
/// anything. Leave out what you don't need.
/// </summary>
public interface IContactListener
{
    void ContactBegan(Contact contact) { }

    /// <summary>Every step, also in sleep.</summary>
    void ContactStays(Contact contact) { }

    /// <summary>Also when the other was destroyed, switched off or put elsewhere.</summary>
    void ContactEnded(Contact contact) { }
}
