namespace Mirevale.Equipment.Vehicles.Mounts;

/// <summary>Has a barrel that its rider raises and lowers.</summary>
public abstract class GunVehicle : Vehicle
{
    /// <summary>Who points where he wants to shoot turns the barrel so many times as fast.</summary>
    const float AimSpeedFactor = 3;

    /// <summary>In seconds: the barrel comes to where it is aimed so much later. In degrees a second: if it turns no faster, that makes no difference.</summary>
    const float AimLag = 0.12f, SettledSpeed = 30;

    public SceneObject Muzzle;

    /// <summary>Of the barrel, in degrees.</summary>
    public float MinGunAngle, MaxGunAngle, StartGunAngle;

    /// <summary>Degrees a second.</summary>
    public float GunTurnSpeed;
    public AudioInfoSO ShotAudioInfo;

    double _settledTime;

    protected float GunAngle { get; private set; }

    /// <summary>By keys: the pointer also moves while its rider still looks around.</summary>
    protected bool HasBeenTurned { get; private set; }

    /// <summary>Where it shoots when its angle is 0, in degrees.</summary>
    protected virtual float ShotAngle => 0;

    /// <summary>For every frame: 1 turns the barrel clockwise.</summary>
    public void SetInput(int input)
    {
        HasBeenTurned |= input != 0;
        Aim(GunAngle - input * GunTurnSpeed * Clock.Delta);
    }

    /// <summary>For every frame: turns the barrel towards a point. True once it is there, or gets no nearer.</summary>
    public bool AimAt(Vector2 point)
    {
        float previousAngle = GunAngle, maxTurn = AimSpeedFactor * GunTurnSpeed * Clock.Delta;
        float angleOffset = Geometry.NormalizeAngle(Geometry.AngleOf(GetShotDirection(point - Muzzle.Parent!.Position)) - MainRb.Object.Angle - ShotAngle - GunAngle);
        Aim(GunAngle + Math.Clamp(angleOffset, -maxTurn, maxTurn));
        if (MathF.Abs(angleOffset) > SettledSpeed * Clock.Delta && GunAngle != previousAngle)
            _settledTime = Clock.Now + AimLag;
        return Clock.Now >= _settledTime;
    }

    /// <summary>The way that a shot sets out on to get somewhere.</summary>
    protected virtual Vector2 GetShotDirection(Vector2 offset) => offset;

    protected override void OnCreated()
    {
        base.OnCreated();
        ResetGunAngle();
    }

    protected override void Repair()
    {
        base.Repair();
        ResetGunAngle();
    }

    /// <summary>The barrel points where it did at first.</summary>
    protected virtual void ResetGunAngle()
    {
        HasBeenTurned = false;
        Aim(StartGunAngle);
    }

    void Aim(float angle) => GunAngle = Math.Clamp(angle, MinGunAngle, MaxGunAngle);
}
