namespace Mirevale.LevelObjects.HandHolds;

/// <summary>The moving part of a <see cref="Grab"/>. Reports when the player touches it.</summary>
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
