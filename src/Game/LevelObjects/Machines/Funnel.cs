namespace Mirevale.LevelObjects.Machines;

/// <summary>A zone that pulls everything inside it towards its centre.</summary>
public class Funnel : Component, ITriggerListener
{
    public float _force;
    public float _maxVelocity;   // m/s; objects already moving faster towards the centre aren't pulled

    /// <summary>The relative strength of the pull along the zone's local X and Y axes. If one is 0, objects are pulled towards a line instead of a point.</summary>
    public Vector2 _axis;

    public void TriggerStays(Collider own, Collider other)
    {
        Vector2 direction = Geometry.Normalize(Object.ToWorld(-Object.ToLocal(other.Object.Position) * _axis) - Object.Position);
        if (other.Get<Body>() is { } body && Vector2.Dot(body.Velocity, direction) <= _maxVelocity)
            body.AddForce(direction * _force);
    }
}
