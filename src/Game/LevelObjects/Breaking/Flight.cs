namespace Mirevale.LevelObjects.Breaking;

/// <summary>How somebody flew before he hit what may give way: then he flies on, with all his limbs.</summary>
sealed class Flight
{
    /// <summary>In seconds: his limbs arrive one after the other.</summary>
    const double Memory = 0.1;

    readonly List<(Body Body, Vector2 Velocity)> _parts = [];
    double _forgottenAt;

    /// <summary>Of what arrived first.</summary>
    public Vector2 Velocity { get; private set; }

    public void Remember(Contact contact)
    {
        Body? body = contact.OtherBody;
        if (Clock.PhysicsNow < _forgottenAt && _parts.Exists(part => part.Body == body))
            return;
        _parts.Clear();
        _forgottenAt = Clock.PhysicsNow + Memory;
        Velocity = body?.VelocityBeforeStep ?? default;
        if (contact.Other.GetInParents<SPhysicsLimb>() is { } limb)
            foreach (SPhysicsLimb each in limb.physicsController.physicsLimbs)
                Add(each.rb);
        else if (body != null)
            Add(body);
    }

    public void GoOn(float share)
    {
        foreach ((Body body, Vector2 velocity) in _parts)
            if (body.Exists())
                body.Velocity = velocity * share;
    }

    void Add(Body body)
    {
        if (!body.Kinematic)
            _parts.Add((body, body.VelocityBeforeStep));
    }
}
