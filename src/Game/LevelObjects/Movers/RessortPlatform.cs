using Mirevale.Stick.Core.Ragdoll;

namespace Mirevale.LevelObjects.Movers;

/// <summary>Arms its catapult when it is touched.</summary>
public class RessortPlatform : Component, IContactListener
{
    public Ressort ressortRoot;
    public LayerSet playerMask;

    public void ContactBegan(Contact contact)
    {
        if (playerMask.Has(contact.Other.Object.Layer))
            ressortRoot.ActivateSpring();
    }

    /// <summary>A push at the feet alone would topple him: all of him is thrown.</summary>
    public void ContactStays(Contact contact)
    {
        if (!ressortRoot.IsThrowing || contact.Points is not [var point, ..] || contact.OtherBody?.Get<SPhysicsLimb>() is not { } touching)
            return;
        Vector2 velocity = ressortRoot.platformJoint.Get<Body>()!.VelocityAt(point.Position);
        foreach (SPhysicsLimb limb in touching.physicsController.physicsLimbs)
            if (Vector2.Dot(velocity - limb.rb.Velocity, velocity) > 0)
                limb.rb.Velocity = velocity;
    }
}
