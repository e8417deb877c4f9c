namespace Mirevale.LevelObjects.HandHolds;

/// <summary>The movable part of a <see cref="Grab"/>, which notices touches.</summary>
public class GrabRod : Component, IContactListener
{
    public Grab grab;
    public LayerSet touchMask;

    public void ContactBegan(Contact contact)
    {
        if (touchMask.Has(contact.Other.Object.Layer))
            grab.OnPlayerTouch();
    }
}
