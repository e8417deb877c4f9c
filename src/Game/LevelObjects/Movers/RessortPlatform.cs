namespace Mirevale.LevelObjects.Movers;

/// <summary>Arms its catapult when it is touched.</summary>
public class RessortPlatform : Component, IContactListener
{
    /// <summary>Rising more slowly than this, in metres a second, it throws nobody.</summary>
    const float MinThrowSpeed = 1;

    public Ressort ressortRoot;
    public Body Body;
    public LayerSet playerMask;

    /// <summary>A push at the feet alone would topple him: all of him goes along until the platform stops.</summary>
    SPController? _thrownFigure;

    /// <summary>Where it first pushed him.</summary>
    Vector2 _pushPoint;

    /// <summary>Who comes along fast would be gone before it throws.</summary>
    public void ContactBegan(Contact contact)
    {
        if (ressortRoot.activated || !playerMask.Has(contact.Other.Object.Layer))
            return;
        contact.Other.Get<SPhysicsLimb>()?.physicsController.RemoveVelocityAlong(Object.Right);
        ressortRoot.ActivateSpring();
    }

    public void ContactStays(Contact contact)
    {
        if (_thrownFigure.Exists() || contact.Points is not [var point, ..] || contact.Other.Get<SPhysicsLimb>() is not { } limb || GetRiseSpeed(point.Position) < MinThrowSpeed)
            return;
        (_thrownFigure, _pushPoint) = (limb.physicsController, Object.ToLocal(point.Position));
    }

    protected override void OnFixedStep()
    {
        if (!_thrownFigure.Exists())
            return;
        Vector2 pushPoint = Object.ToWorld(_pushPoint);
        float speed = GetRiseSpeed(pushPoint);
        if (speed < MinThrowSpeed)
            _thrownFigure = null;
        else
            _thrownFigure.LimbsRbAction(limb => limb.Velocity = Vector2.Dot(limb.Velocity, Object.Up) < speed ? Body.VelocityAt(pushPoint) : limb.Velocity);
    }

    float GetRiseSpeed(Vector2 point) => Vector2.Dot(Body.VelocityAt(point), Object.Up);
}
