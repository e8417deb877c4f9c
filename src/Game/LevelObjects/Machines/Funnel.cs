namespace Mirevale.LevelObjects.Machines;

/// <summary>A zone that pulls everything towards its middle.</summary>
public class Funnel : Component, ITriggerListener
{
    public float _force;

    /// <summary>Who goes faster towards the middle isn't pulled.</summary>
    public float _maxVelocity;

    /// <summary>How much it pulls along its own x and y. With one of them 0, the middle is a line.</summary>
    public Vector2 _axis;

    public void TriggerStays(Collider own, Collider other)
    {
        Vector2 direction = Geometry.Normalize(Object.ToWorld(-Object.ToLocal(other.Object.Position) * _axis) - Object.Position);
        if (other.Get<Body>() is { } body && Vector2.Dot(body.Velocity, direction) <= _maxVelocity)
            body.AddForce(direction * _force);
    }
}
