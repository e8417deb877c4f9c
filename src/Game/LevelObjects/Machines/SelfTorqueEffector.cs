namespace Mirevale.LevelObjects.Machines;

/// <summary>Spins its own body, like a motor. Wheels on the ground roll to the right, or to the left if mirrored.</summary>
public class SelfTorqueEffector : Component
{
    Body _rigidbody;

    public float _torque;   // N·m

    protected override void OnCreated() => _rigidbody = Get<Body>()!;

    protected override void OnFixedStep() => _rigidbody.AddTorque(Object.Mirrored ? _torque : -_torque);
}
