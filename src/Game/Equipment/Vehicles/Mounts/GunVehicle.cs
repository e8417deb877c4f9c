namespace Mirevale.Equipment.Vehicles.Mounts;

/// <summary>Has a barrel that its rider raises and lowers.</summary>
public abstract class GunVehicle : Vehicle
{
    public SceneObject Muzzle;

    /// <summary>Of the barrel, in degrees.</summary>
    public float MinGunAngle, MaxGunAngle, StartGunAngle;

    /// <summary>Degrees a second.</summary>
    public float GunTurnSpeed;
    public AudioInfoSO ShotAudioInfo;

    protected float GunAngle { get; private set; }

    /// <summary>For every frame: 1 turns the barrel clockwise.</summary>
    public void SetInput(int input) => Aim(GunAngle - input * GunTurnSpeed * Clock.Delta);

    protected override void OnCreated()
    {
        base.OnCreated();
        Lower();
    }

    protected override void Mend()
    {
        base.Mend();
        Lower();
    }

    /// <summary>The barrel points where it did at first.</summary>
    protected virtual void Lower() => Aim(StartGunAngle);

    void Aim(float angle) => GunAngle = Math.Clamp(angle, MinGunAngle, MaxGunAngle);
}
