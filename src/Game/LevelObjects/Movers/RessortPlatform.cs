namespace Mirevale.LevelObjects.Movers;

/// <summary>The platform of a catapult. Starts a throw when the player touches it.</summary>
public class RessortPlatform : Component, IContactListener
{
    const float MinThrowSpeed = 1;   // m/s; while rising more slowly than this, the platform doesn't throw figures

    public Ressort ressortRoot;
    public Body Body;
    public LayerSet playerMask;

    /// <summary>The figure being thrown. All its limbs move with the platform, because pushing only its feet would knock it over.</summary>
    SPController? _thrownFigure;
    Vector2 _pushPoint;   // where the platform first pushed the figure, in local space

    /// <summary>Triggers the catapult and stops the figure, because a fast figure would slide off before the throw.</summary>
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
