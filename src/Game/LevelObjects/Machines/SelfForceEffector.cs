namespace Mirevale.LevelObjects.Machines;

/// <summary>A thruster on its body.</summary>
public class SelfForceEffector : Component
{
    Body _rigidbody;

    public float _force;

    /// <summary>In degrees, seen from the body: 0 is to its right.</summary>
    public float _angle;

    /// <summary>Where it pushes.</summary>
    public SceneObject _point;

    /// <summary>Going faster that way, it rests.</summary>
    public float _maxVelocity;

    protected override void OnCreated() => _rigidbody = Get<Body>()!;

    protected override void OnFixedStep()
    {
        Vector2 direction = Geometry.Normalize(Object.ToWorld(Geometry.Direction(_angle)) - Object.Position);
        if (Vector2.Dot(_rigidbody.Velocity, direction) <= _maxVelocity)
            _rigidbody.AddForceAt(direction * _force, _point.Position);
    }
}
