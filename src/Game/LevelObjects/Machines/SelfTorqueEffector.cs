namespace Mirevale.LevelObjects.Machines;

/// <summary>Turns its own body, like a motor. A wheel on the ground rolls to the right, or to the left if it is mirrored.</summary>
public class SelfTorqueEffector : Component
{
    Body _rigidbody;

    public float _torque;   // N·m

    protected override void OnCreated() => _rigidbody = Get<Body>()!;

    protected override void OnFixedStep() => _rigidbody.AddTorque(Object.Mirrored ? _torque : -_torque);
}
