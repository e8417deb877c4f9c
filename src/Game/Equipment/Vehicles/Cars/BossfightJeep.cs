namespace Mirevale.Equipment.Vehicles.Cars;

/// <summary>Keeps the body upright that it stands on, until the fight is nearly won.</summary>
public class BossfightJeep : Component
{
    /// <summary>Newton metres for each radian.</summary>
    public float KeepJeepBodyUprightForce = 5000;

    public AngleDrive JeepBalanceJoint;

    /// <summary>Without it the jeep may fall over.</summary>
    [SceneCall]
    public void Enable(bool enable) => SetStabilizationForce(enable ? KeepJeepBodyUprightForce : 0);

    [SceneCall]
    public void SetStabilizationForce(float force) => JeepBalanceJoint.Stiffness = force;

    protected override void OnStarted() => Enable(true);
}
