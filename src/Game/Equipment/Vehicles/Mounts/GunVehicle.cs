namespace Mirevale.Equipment.Vehicles.Mounts;

/// <summary>A vehicle with a barrel the rider can raise and lower.</summary>
public abstract class GunVehicle : Vehicle
{
    const float AimSpeedFactor = 3;   // how much faster the barrel turns with the pointer than with keys
    const float AimLag = 0.12f,   // seconds the barrel needs to catch up with the aim
        SettledSpeed = 30;   // degrees per second; below this speed, the barrel keeps up with the aim

    public SceneObject Muzzle;
    public float MinGunAngle, MaxGunAngle, StartGunAngle;   // degrees
    public float GunTurnSpeed;   // degrees per second
    public AudioInfoSO ShotAudioInfo;

    double _settledTime;

    /// <summary>The direction of shots in world space, in degrees.</summary>
    public float AimAngle => MainRb.Object.Angle + ShotAngle + GunAngle;

    protected float GunAngle { get; private set; }

    /// <summary>Whether the player has aimed with keys. Moving the pointer doesn't count, because they may just be looking around.</summary>
    protected bool HasBeenAimedWithKeys { get; private set; }

    /// <summary>The direction of shots at a barrel angle of 0, in degrees.</summary>
    protected virtual float ShotAngle => 0;

    /// <summary>Turns the barrel clockwise (1), counter-clockwise (−1) or not at all (0). Called every frame.</summary>
    public void SetInput(int input)
    {
        HasBeenAimedWithKeys |= input != 0;
        SetGunAngle(GunAngle - input * GunTurnSpeed * Clock.Delta);
    }

    /// <summary>Turns the barrel towards a point, one frame at a time. Returns true once it points there or can't get any closer.</summary>
    public bool AimAt(Vector2 point)
    {
        float previousAngle = GunAngle, maxTurn = AimSpeedFactor * GunTurnSpeed * Clock.Delta;
        float angleOffset = Geometry.NormalizeAngle(Geometry.AngleOf(GetShotDirection(point - Muzzle.Parent!.Position)) - AimAngle);
        SetGunAngle(GunAngle + Math.Clamp(angleOffset, -maxTurn, maxTurn));
        if (MathF.Abs(angleOffset) > SettledSpeed * Clock.Delta && GunAngle != previousAngle)
            _settledTime = Clock.Now + AimLag;
        return Clock.Now >= _settledTime;
    }

    /// <summary>Returns the direction in which a shot must leave to reach the target.</summary>
    protected virtual Vector2 GetShotDirection(Vector2 targetOffset) => targetOffset;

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

    protected virtual void ResetGunAngle()
    {
        HasBeenAimedWithKeys = false;
        SetGunAngle(StartGunAngle);
    }

    void SetGunAngle(float angle) => GunAngle = Math.Clamp(angle, MinGunAngle, MaxGunAngle);
}
