namespace Mirevale.LevelObjects.Breaking;

/// <summary>Remembers how fast a body was moving before it hit an obstacle, so the body can fly on if the obstacle breaks.</summary>
sealed class PreImpactMotion
{
    const double MemoryTime = 0.1;   // seconds; long enough for all of a figure's limbs to hit the obstacle

    readonly List<(Body Body, Vector2 Velocity)> _bodies = [];
    double _expiryTime;

    /// <summary>The velocity of the body that hit the obstacle, just before the impact. For figures, the velocity of the first limb.</summary>
    public Vector2 Velocity { get; private set; }

    public void Record(Contact contact)
    {
        Body? body = contact.OtherBody;
        if (Clock.PhysicsNow < _expiryTime && _bodies.Exists(entry => entry.Body == body))
            return;
        _bodies.Clear();
        _expiryTime = Clock.PhysicsNow + MemoryTime;
        Velocity = body?.VelocityBeforeStep ?? default;
        if (contact.Other.GetInParents<SPhysicsLimb>() is { } limb)
            foreach (SPhysicsLimb bodyLimb in limb.physicsController.physicsLimbs)
                Add(bodyLimb.rb);
        else if (body != null)
            Add(body);
    }

    public void Restore(float speedFraction)
    {
        foreach ((Body body, Vector2 velocity) in _bodies)
            if (body.Exists())
                body.Velocity = velocity * speedFraction;
    }

    void Add(Body body)
    {
        if (!body.Kinematic)
            _bodies.Add((body, body.VelocityBeforeStep));
    }
}
