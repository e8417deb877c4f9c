namespace Mirevale.LevelObjects.Machines;

/// <summary>A motor in its body. What stands on the ground rolls to the right, or to the left if it is mirrored.</summary>
public class SelfTorqueEffector : Component
{
    Body _rigidbody;

    /// <summary>In N·m.</summary>
    public float _torque;

    protected override void OnCreated() => _rigidbody = Get<Body>()!;

    protected override void OnFixedStep() => _rigidbody.AddTorque(Object.Mirrored ? _torque : -_torque);
}
