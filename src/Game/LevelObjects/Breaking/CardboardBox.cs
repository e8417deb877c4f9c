namespace Mirevale.LevelObjects.Breaking;

/// <summary>A box that breaks when a figure falls into it, barely slowing the figure down.</summary>
public class CardboardBox : Breakable, IContactListener
{
    const float MinBreakSpeed = 4;   // m/s
    const float KeptSpeedFraction = 0.75f;

    readonly PreImpactMotion _motion = new();

    public void ContactBegan(Contact contact)
    {
        if (contact.Velocity.Length() < MinBreakSpeed || contact.Other.GetInParents<SPhysicsLimb>() == null)
            return;
        _motion.Record(contact);
        _motion.Restore(KeptSpeedFraction);
        Break();
    }
}
