using Mirevale.Core.Bodies;

namespace Mirevale.Equipment.Vehicles.Cars;

/// <summary>A vehicle with wheels, or a helicopter. Two keys drive it forwards and backwards, and rotate it in mid-air.</summary>
public partial class CarVehicle : Vehicle
{
    const float RPS_TO_RPM = 9.549296f,   // from rad/s to revolutions per minute
        LockedWheelDrag = 10;

    const float FullTorqueAirtime = 0.6f;   // seconds in the air before the car can be rotated with full force
    const float MaxWheelieAngle = 40;   // degrees; accelerating doesn't raise the front wheel any higher

    /// <summary>The torque on each wheel. In N·m × 50, because it's scaled by the physics time step.</summary>
    public float Torque;
    public float MaxWheelRPM;   // the top speed, where the torque curve ends

    /// <summary>The fraction of the torque that's left at each fraction of the top speed.</summary>
    public Curve TorqueCurve = new(new CurveKey(0, 1, 0, 0), new CurveKey(1, 0, -2, -2));
    public float BodyAirtimeTorque = 15,   // rad/s², in mid-air
        BodyGroundTorque = 1;   // rad/s², on the ground
    public float MaxBodyAirtimeRPM = 60;

    /// <summary>The sudden loss of forward speed that throws the rider over the bonnet, in m/s. Hard landings on the wheels don't count.</summary>
    public float CrashSpeed = 8;

    /// <summary>The upward speed of a rider thrown off in a crash, in m/s. Without it, riders in low seats would hit the same obstacle as the car.</summary>
    public float CrashLift = 2;
    public float DismountVelocity = 8;   // m/s

    /// <summary>Extra downward acceleration. In m/s² × 50, because it's scaled by the physics time step.</summary>
    public float AdditionalGravity = 10;
    public List<Wheel> Wheels = [];

    /// <summary>Dismounting riders are launched along this object's right axis.</summary>
    public SceneObject DismountDir;

    bool _gas, _braking;
    int _airtimeDir, _order;
    float _airtime;   // seconds since a wheel last touched the ground

    public bool Gas => _gas && HasDriver;
    public bool Braking => _braking && HasDriver;

    /// <summary>The last direction driven on the ground: 1 for forwards, −1 for backwards.</summary>
    public MReactiveProperty<int> GroundDir { get; } = new(0);

    public bool IsGrounded => Wheels.Exists(static wheel => wheel.IsGrounded);

    /// <summary>Whether the engine is running. It only runs while there is a rider.</summary>
    public bool IsRunning => IsMounted && !IsWrecked;

    /// <summary>Whether there is a living rider. Dead riders stay in the seat but no longer drive.</summary>
    bool HasDriver => Stick is { condition: SCondition.alive };

    [SceneCall]
    public void SetMaxTorque(float torque) => Torque = torque;

    [SceneCall]
    public void SetMaxWheelRPM(float rpm) => MaxWheelRPM = rpm;

    /// <summary>Shifts the drawing order of all sprites, relative to the template.</summary>
    [SceneCall]
    public void SetOrder(int order)
    {
        foreach (SpriteVisual sprite in AllRenderers)
            sprite.Order += order - _order;
        _order = order;
    }

    public void SetGas(bool on) => _gas = on;

    /// <summary>Immediately sets the velocity of the car and its rider.</summary>
    public void SetVelocity(Vector2 velocity)
    {
        MainRb.Velocity = velocity;
        foreach (Wheel wheel in Wheels)
            (wheel.Rb.Velocity, wheel.Rb.Spin) = (velocity, -velocity.X / wheel.Collider.Bounds.Size.Y * 2);
        foreach (SPhysicsLimb limb in Stick?.physicsController.physicsLimbs ?? [])
            limb.rb.Velocity = velocity;
    }

    /// <summary>Makes the car drive backwards. Has no effect while the player is accelerating.</summary>
    public void SetBraking(bool on) => _braking = on;

    /// <summary>Launches the rider into a somersault.</summary>
    public override void Dismount()
    {
        SController rider = Stick!;
        rider.Ungrab();
        foreach (SPhysicsLimb limb in rider.physicsController.physicsLimbs)
            limb.rb.Velocity += DismountDir.Right * DismountVelocity;
        base.Dismount();
        rider.PlayStunt("stunt_flip_0", 0.2f);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        MainRb.MaxSpin = MaxBodyAirtimeRPM / RPS_TO_RPM;
        Wheels.ForEach(SetUpWheel);
        GroundDir.OnChanged += (_, direction) => OnDirectionChanged(direction);
    }

    protected override void OnFixedStep()
    {
        if (IsMounted && MathF.Abs(Vector2.Dot(MainRb.VelocityBeforeStep - MainRb.Velocity, MainRb.Object.Right)) > CrashSpeed)
            ThrowRider(new(0, CrashLift));
        UpdateDrivingEffects();
        if (IsWrecked)
            return;
        if (!MainRb.IsAsleep)
            MainRb.AddForce(new(0, -AdditionalGravity * Clock.Step), ForceKind.Acceleration);
        _airtime = IsGrounded ? 0 : _airtime + Clock.Step;
        _overturnedTime = HasFallenOver && MathF.Abs(MainRb.Spin) < MaxRestingSpin ? _overturnedTime + Clock.Step : 0;
        if (_ignoredCars.Count > 0)
            RestoreCarCollisions();
        if (!Gas && !Braking)
            return;
        Drive(Gas ? 1 : -1);
        _stuckTime = MainRb.Velocity.Length() < MaxStuckSpeed ? _stuckTime + Clock.Step : 0;
        if (_stuckTime > 0)
            IgnoreNearbyFigures();
        if (_stuckTime > StuckTimeout)
            BreakFree();
    }

    /// <summary>Turns the car into a wreck and locks its wheels.</summary>
    protected override void OnZeroHealth()
    {
        base.OnZeroHealth();
        foreach (Wheel wheel in Wheels)
            wheel.Rb.SpinDrag = LockedWheelDrag;
    }

    protected override void Repair()
    {
        base.Repair();
        foreach (Wheel wheel in Wheels)
            wheel.Rb.SpinDrag = Wheel.SpinDrag;
    }

    /// <summary>Stops the wheel from colliding with the rest of the car, and listens for impacts.</summary>
    void SetUpWheel(Wheel wheel)
    {
        foreach (Collider other in AllColliders)
            if (other != wheel.Collider)
                wheel.Collider.Ignore(other, true);
        wheel.Get<RbCollisionNotifier>()!.OnRigidbodyCollisionEnter += OnWheelHit;
    }

    void Drive(int direction)
    {
        bool isGrounded = _airtime == 0;
        if (isGrounded)
            TurnWheels(direction);
        if (_airtimeDir == -direction)
            MainRb.Spin = 0;
        _airtimeDir = direction;
        MainRb.Spin += (isGrounded ? GetWheelieTorque(direction) : GetAirTorque()) * direction * Clock.Step;
    }

    /// <summary>Returns how strongly accelerating raises the front wheel. Decreases with angle and speed, so the car doesn't tip over backwards.</summary>
    float GetWheelieTorque(int direction) => BodyGroundTorque * GetTorqueFactor(Wheels[0].Rb.Spin, direction) * Math.Clamp(1 - Geometry.NormalizeAngle(MainRb.Object.Angle) * direction / MaxWheelieAngle, 0, 1);

    /// <summary>Returns how strongly the car can be rotated in mid-air. Increases with airtime, so the car barely rotates when it hops over a crest.</summary>
    float GetAirTorque() => BodyAirtimeTorque * Math.Min(1, _airtime / FullTorqueAirtime);

    /// <summary>Applies torque to the wheels. If the direction has changed, stops the wheels first.</summary>
    void TurnWheels(int direction)
    {
        if (GroundDir.Value == -direction)
            Wheels.ForEach(static wheel => wheel.Rb.Spin = 0);
        GroundDir.Value = direction;
        foreach (Wheel wheel in Wheels)
            wheel.Rb.AddTorque(-Torque * direction * GetTorqueFactor(wheel.Rb.Spin, direction) * Clock.Step);
    }

    /// <summary>Returns the fraction of the torque available at this wheel speed. A wheel that's still turning the other way gets the full torque.</summary>
    float GetTorqueFactor(float spin, int direction) => spin * direction > 0 ? 1 : TorqueCurve.Evaluate(Math.Min(1, MathF.Abs(spin) * RPS_TO_RPM / MaxWheelRPM));
}
