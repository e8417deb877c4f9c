namespace Mirevale.Equipment.Vehicles.Mounts;

/// <summary>Has a barrel that its rider raises and lowers.</summary>
public abstract class GunVehicle : Vehicle
{
    /// <summary>Who points where he wants to shoot turns the barrel so many times as fast.</summary>
    const float Haste = 3;

    /// <summary>In seconds: the barrel comes to where it is aimed so much later. In degrees a second: if it turns no faster, that makes no difference.</summary>
    const float Lag = 0.12f, Calm = 30;

    public SceneObject Muzzle;

    /// <summary>Of the barrel, in degrees.</summary>
    public float MinGunAngle, MaxGunAngle, StartGunAngle;

    /// <summary>Degrees a second.</summary>
    public float GunTurnSpeed;
    public AudioInfoSO ShotAudioInfo;

    double _isThereAt;

    protected float GunAngle { get; private set; }

    /// <summary>By keys: the pointer also moves while its rider still looks around.</summary>
    protected bool IsTurned { get; private set; }

    /// <summary>Where it shoots when its angle is 0, in degrees.</summary>
    protected virtual float ShotAngle => 0;

    /// <summary>For every frame: 1 turns the barrel clockwise.</summary>
    public void SetInput(int input)
    {
        IsTurned |= input != 0;
        Aim(GunAngle - input * GunTurnSpeed * Clock.Delta);
    }

    /// <summary>For every frame: turns the barrel towards a point. True once it is there, or gets no nearer.</summary>
    public bool AimAt(Vector2 point)
    {
        float before = GunAngle, most = Haste * GunTurnSpeed * Clock.Delta;
        float way = Geometry.NormalizeAngle(Geometry.AngleOf(ShotTo(point - Muzzle.Parent!.Position)) - MainRb.Object.Angle - ShotAngle - GunAngle);
        Aim(GunAngle + Math.Clamp(way, -most, most));
        if (MathF.Abs(way) > Calm * Clock.Delta && GunAngle != before)
            _isThereAt = Clock.Now + Lag;
        return Clock.Now >= _isThereAt;
    }

    /// <summary>The way that a shot sets out on to get somewhere.</summary>
    protected virtual Vector2 ShotTo(Vector2 way) => way;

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
    protected virtual void Lower()
    {
        IsTurned = false;
        Aim(StartGunAngle);
    }

    void Aim(float angle) => GunAngle = Math.Clamp(angle, MinGunAngle, MaxGunAngle);
}
