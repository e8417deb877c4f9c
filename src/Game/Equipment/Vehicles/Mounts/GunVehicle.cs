namespace Mirevale.Equipment.Vehicles.Mounts;

/// <summary>Has a barrel that its rider raises and lowers.</summary>
public abstract class GunVehicle : Vehicle
{
    public SceneObject Muzzle;

    /// <summary>In degrees.</summary>
    public float MinGunAngle, MaxGunAngle;

    /// <summary>Degrees a second.</summary>
    public float GunTurnSpeed;

    protected float GunAngle { get; private set; }

    /// <summary>For every frame: 1 turns the barrel clockwise.</summary>
    public void SetInput(int input) => Aim(GunAngle - input * GunTurnSpeed * Clock.Delta);

    /// <summary>As far as the barrel can turn.</summary>
    protected void Aim(float angle) => GunAngle = Math.Clamp(angle, MinGunAngle, MaxGunAngle);
}
