namespace Mirevale.Equipment.Vehicles.Cars;

/// <summary>Keeps a vehicle upright during a boss fight.</summary>
public class BossfightJeep : Component
{
    public float KeepJeepBodyUprightForce = 5000;   // N·m per radian
    public AngleDrive JeepBalanceJoint;

    /// <summary>Turns the stabilisation on or off. Without it, the vehicle can fall over.</summary>
    [SceneCall]
    public void Enable(bool enable) => SetStabilizationForce(enable ? KeepJeepBodyUprightForce : 0);

    [SceneCall]
    public void SetStabilizationForce(float force) => JeepBalanceJoint.Stiffness = force;

    protected override void OnStarted() => Enable(true);
}
