namespace Mirevale.Core.Bodies;

/// <summary>Forwards a body's contact events to other objects.</summary>
public class RbCollisionNotifier : Component, IContactListener
{
    public event Action<Contact>? OnRigidbodyCollisionEnter, OnRigidbodyCollisionStay, OnRigidbodyCollisionExit;

    public void ContactBegan(Contact contact) => OnRigidbodyCollisionEnter?.Invoke(contact);

    public void ContactStays(Contact contact) => OnRigidbodyCollisionStay?.Invoke(contact);

    public void ContactEnded(Contact contact) => OnRigidbodyCollisionExit?.Invoke(contact);
}
