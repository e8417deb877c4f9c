namespace Mirevale.Equipment.Vehicles.Cars;

/// <summary>Handles the sounds and smoke of driving.</summary>
public partial class CarVehicle
{
    const float MinSkidSpeed = 10;   // m/s; reversing direction above this speed makes the tyres screech
    const float RevUpRate = 1.2f,   // per second while accelerating
        RevDownRate = 0.8f;   // per second while not accelerating

    float _revs;   // from 0 (idling) to 1

    /// <summary>The looping sounds of the wheels and the engine. They depend on the car's speed and the engine's revs.</summary>
    public SpeedSound? RollingSound, EngineSound;

    public AudioInfoSO? TireScreechAudioInfo, SuspensionAudioInfo;
    public float MinSuspensionImpact;   // N·s; weaker impacts on a wheel make no sound and raise no dust
    public List<Particles> Exhausts = [];
    public List<Particles> WheelSmoke = [];   // one per wheel, or none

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
