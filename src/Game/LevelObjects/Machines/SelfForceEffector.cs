namespace Mirevale.LevelObjects.Machines;

/// <summary>Pushes its own body, like a thruster.</summary>
public class SelfForceEffector : Component
{
    Body _rigidbody;

    public float _force;
    public float _angle;   // degrees, relative to the body; 0 is right
    public SceneObject _point;   // where the force is applied
    public float _maxVelocity;   // m/s in the direction of the thrust; there is no thrust above this speed

    protected override void OnCreated() => _rigidbody = Get<Body>()!;

    protected override void OnFixedStep()
    {
        Vector2 direction = Geometry.Normalize(Object.ToWorld(Geometry.Direction(_angle)) - Object.Position);
        if (Vector2.Dot(_rigidbody.Velocity, direction) <= _maxVelocity)
            _rigidbody.AddForceAt(direction * _force, _point.Position);
    }
}
