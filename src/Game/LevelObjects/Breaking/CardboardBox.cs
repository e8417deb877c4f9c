namespace Mirevale.LevelObjects.Breaking;

/// <summary>Gives way to whoever falls into it. It takes some of his speed, and he flies on.</summary>
public class CardboardBox : Breakable, IContactListener
{
    /// <summary>In metres a second.</summary>
    const float MinBreakSpeed = 4;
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
