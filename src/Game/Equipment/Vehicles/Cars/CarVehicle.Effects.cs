namespace Mirevale.Equipment.Vehicles.Cars;

/// <summary>How its driving sounds, and the smoke that it leaves.</summary>
public partial class CarVehicle
{
    /// <summary>In metres a second: whoever turns round while he is faster leaves tyre marks.</summary>
    const float MinSkidSpeed = 10;

    /// <summary>By how much the revs rise in a second of gas, and fall in one without.</summary>
    const float RevUpRate = 1.2f, RevDownRate = 0.8f;

    float _revs;

    /// <summary>The engine's speed is its revs, from 0 to 1.</summary>
    public SpeedSound? RollingSound, EngineSound;

    public AudioInfoSO? TireScreechAudioInfo, SuspensionAudioInfo;

    /// <summary>The least blow on a wheel that is heard and raises dust.</summary>
    public float MinSuspensionImpact;
    public List<Particles> Exhausts = [];

    /// <summary>One for each wheel, or none.</summary>
    public List<Particles> WheelSmoke = [];

    void UpdateDrivingEffects()
    {
        RollingSound?.Speed = IsGrounded ? MainRb.Velocity.Length() : 0;
        _revs = Math.Clamp(_revs + Clock.Step * (IsRunning && (Gas || Braking) ? RevUpRate : -RevDownRate), 0, 1);
        EngineSound?.Speed = _revs;
        EngineSound?.Source.Mute = !IsRunning;
        foreach (Particles exhaust in Exhausts)
            exhaust.Emits = IsRunning;
    }

    void OnDirectionChanged(int direction)
    {
        if (!IsGrounded || Vector2.Dot(MainRb.Velocity, MainRb.Object.Right) * direction > -MinSkidSpeed)
            return;
        PlayOnChassis(TireScreechAudioInfo);
        PlayOnChassis(SuspensionAudioInfo);
        foreach ((Wheel wheel, Particles smoke) in Wheels.Zip(WheelSmoke))
            if (wheel.IsGrounded)
                smoke.Play();
    }

    void OnWheelHit(Contact contact)
    {
        if (contact.Impulse.Length() < MinSuspensionImpact)
            return;
        RaiseDust(contact);
        PlayOnChassis(SuspensionAudioInfo);
    }
}
