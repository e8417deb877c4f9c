namespace Mirevale.LevelObjects.Machines;

/// <summary>A zone that pushes everything in one direction.</summary>
public class ForceArea : Component, ITriggerListener
{
    /// <summary>In degrees, seen from the zone: 0 is to its right.</summary>
    public float _angle;
    public float _force;

    /// <summary>Who goes faster that way isn't pushed.</summary>
    public float _maxVelocity;

    /// <summary>Turns with the angle.</summary>
    public SceneObject Wind;

    public void TriggerStays(Collider own, Collider other)
    {
        Vector2 direction = Wind.Right;
        if (other.GetInParents<Body>() is { } body && Vector2.Dot(body.Velocity, direction) <= _maxVelocity)
            body.AddForce(direction * _force);
    }

    protected override void OnFrame() => Wind.LocalAngle = _angle;
}
