namespace Mirevale.LevelObjects.Movers;

/// <summary>Arms its catapult when it is touched.</summary>
public class RessortPlatform : Component, IContactListener
{
    /// <summary>Rising more slowly than this, in metres a second, it throws nobody.</summary>
    const float LeastSpeed = 1;

    public Ressort ressortRoot;
    public Body Body;
    public LayerSet playerMask;

    /// <summary>A push at the feet alone would topple him: all of him goes along until the platform stops.</summary>
    SPController? _thrown;

    /// <summary>Where it first pushed him.</summary>
    Vector2 _foothold;

    /// <summary>Who comes along fast would be gone before it throws.</summary>
    public void ContactBegan(Contact contact)
    {
        if (ressortRoot.activated || !playerMask.Has(contact.Other.Object.Layer))
            return;
        contact.Other.Get<SPhysicsLimb>()?.physicsController.Brake(Object.Right);
        ressortRoot.ActivateSpring();
    }

    public void ContactStays(Contact contact)
    {
        if (_thrown.Exists() || contact.Points is not [var point, ..] || contact.Other.Get<SPhysicsLimb>() is not { } limb || RiseAt(point.Position) < LeastSpeed)
            return;
        (_thrown, _foothold) = (limb.physicsController, Object.ToLocal(point.Position));
    }

    protected override void OnFixedStep()
    {
        if (!_thrown.Exists())
            return;
        Vector2 foothold = Object.ToWorld(_foothold);
        float speed = RiseAt(foothold);
        if (speed < LeastSpeed)
            _thrown = null;
        else
            _thrown.LimbsRbAction(limb => limb.Velocity = Vector2.Dot(limb.Velocity, Object.Up) < speed ? Body.VelocityAt(foothold) : limb.Velocity);
    }

    float RiseAt(Vector2 point) => Vector2.Dot(Body.VelocityAt(point), Object.Up);
}
