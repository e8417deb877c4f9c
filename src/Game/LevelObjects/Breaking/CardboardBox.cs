namespace Mirevale.LevelObjects.Breaking;

/// <summary>Gives way to whoever falls into it. It takes some of his speed, and he flies on.</summary>
public class CardboardBox : Breakable, IContactListener
{
    /// <summary>In metres a second.</summary>
    const float LeastSpeed = 4;
    const float KeptSpeed = 0.75f;

    readonly Flight _flight = new();

    public void ContactBegan(Contact contact)
    {
        if (contact.Velocity.Length() < LeastSpeed || contact.Other.GetInParents<SPhysicsLimb>() == null)
            return;
        _flight.Remember(contact);
        _flight.GoOn(KeptSpeed);
        Break();
    }
}
