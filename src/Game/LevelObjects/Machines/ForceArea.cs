namespace Mirevale.LevelObjects.Machines;

/// <summary>A zone that pushes everything inside it in one direction.</summary>
public class ForceArea : Component, ITriggerListener
{
    public float _angle;   // degrees, relative to the zone; 0 is right
    public float _force;
    public float _maxVelocity;   // m/s; objects already moving faster in this direction aren't pushed
    public SceneObject Wind;   // the visible streaks, rotated to match the angle

    public void TriggerStays(Collider own, Collider other)
    {
        Vector2 direction = Wind.Right;
        if (other.GetInParents<Body>() is { } body && Vector2.Dot(body.Velocity, direction) <= _maxVelocity)
            body.AddForce(direction * _force);
    }

    protected override void OnFrame() => Wind.LocalAngle = _angle;
}
