using Mirevale.Core.Bodies;

namespace Mirevale.Equipment.Vehicles.Cars;

/// <summary>Whatever has wheels. Two keys drive it there and back, and turn it over in the air.</summary>
public partial class CarVehicle : Vehicle
{
    const float RPS_TO_RPM = 9.549296f, LockedWheelDrag = 10;

    /// <summary>In seconds: whoever flies for longer turns over with all his strength.</summary>
    const float FullRotationAirtime = 0.6f;

    /// <summary>So many degrees it rears at most while its other wheel rolls.</summary>
    const float MaxWheelieAngle = 40;

    /// <summary>On each wheel, in newton metres times the length of a step.</summary>
    public float Torque;

    /// <summary>Where the torque curve ends.</summary>
    public float MaxWheelRPM;

    /// <summary>The share of the torque that is left at a share of the top speed.</summary>
    public Curve TorqueCurve = new(new CurveKey(0, 1, 0, 0), new CurveKey(1, 0, -2, -2));

    /// <summary>How much faster the body spins with each second of gas, in radians a second.</summary>
    public float BodyAirtimeTorque = 15, BodyGroundTorque = 1;
    public float MaxBodyAirtimeRPM = 60;

    /// <summary>A crash that takes so many metres a second at once throws its rider over the bonnet. Whoever lands on his wheels stays on his seat.</summary>
    public float CrashSpeed = 8;

    /// <summary>And so fast upwards: whoever sits low would hit the same wall.</summary>
    public float CrashLift = 2;

    /// <summary>What gets off flies up and backwards with this speed.</summary>
    public float DismountVelocity = 8;

    /// <summary>Presses it to the ground, in metres a second squared times the length of a step.</summary>
    public float AdditionalGravity = 10;
    public List<Wheel> Wheels = [];

    /// <summary>Who gets off flies to its right.</summary>
    public SceneObject DismountDir;

    bool _gas, _braking;
    int _airtimeDir, _order;

    /// <summary>For so many seconds no wheel has touched the ground.</summary>
    float _airtime;

    public bool Gas => _gas && HasDriver;
    public bool Braking => _braking && HasDriver;

    /// <summary>The way it drove last on the ground: 1 is forwards.</summary>
    public MReactiveProperty<int> GroundDir { get; } = new(0);

    public bool IsGrounded => Wheels.Exists(static wheel => wheel.IsGrounded);

    /// <summary>Only somebody's hands start the engine.</summary>
    public bool IsRunning => IsMounted && !IsWrecked;

    /// <summary>Whoever dies stays on his seat, but lets go of the pedals.</summary>
    bool HasDriver => Stick is { condition: SCondition.alive };

    [SceneCall]
    public void SetMaxTorque(float torque) => Torque = torque;

    [SceneCall]
    public void SetMaxWheelRPM(float rpm) => MaxWheelRPM = rpm;

    /// <summary>So much further in front than its template says.</summary>
    [SceneCall]
    public void SetOrder(int order)
    {
        foreach (SpriteVisual part in AllRenderers)
            part.Order += order - _order;
        _order = order;
    }

    public void SetGas(bool on) => _gas = on;

    /// <summary>At once, with whoever sits on it.</summary>
    public void SetSpeed(Vector2 speed)
    {
        MainRb.Velocity = speed;
        foreach (Wheel wheel in Wheels)
            (wheel.Rb.Velocity, wheel.Rb.Spin) = (speed, -speed.X / wheel.Collider.Bounds.Size.Y * 2);
        foreach (SPhysicsLimb limb in Stick?.physicsController.physicsLimbs ?? [])
            limb.rb.Velocity = speed;
    }

    /// <summary>Drives backwards. Gas wins.</summary>
    public void SetBraking(bool on) => _braking = on;

    /// <summary>With a somersault.</summary>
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
        _stuckTime = MainRb.Velocity.Length() < StuckSpeed ? _stuckTime + Clock.Step : 0;
        if (_stuckTime > 0)
            IgnoreNearbyFigures();
        if (_stuckTime > StuckTimeout)
            BreakFree();
    }

    /// <summary>Its wheels lock.</summary>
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

    /// <summary>It turns without touching the rest of the car.</summary>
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

    /// <summary>The higher and the faster the weaker, or it would fall over backwards.</summary>
    float GetWheelieTorque(int direction) => BodyGroundTorque * GetTorqueFactor(Wheels[0].Rb.Spin, direction) * Math.Clamp(1 - Geometry.NormalizeAngle(MainRb.Object.Angle) * direction / MaxWheelieAngle, 0, 1);

    /// <summary>Whoever hops over a crest hardly turns.</summary>
    float GetAirTorque() => BodyAirtimeTorque * Math.Min(1, _airtime / FullRotationAirtime);

    /// <summary>Whoever turns round stands still first.</summary>
    void TurnWheels(int direction)
    {
        if (GroundDir.Value == -direction)
            Wheels.ForEach(static wheel => wheel.Rb.Spin = 0);
        GroundDir.Value = direction;
        foreach (Wheel wheel in Wheels)
            wheel.Rb.AddTorque(-Torque * direction * GetTorqueFactor(wheel.Rb.Spin, direction) * Clock.Step);
    }

    /// <summary>Against its own turn a wheel has all its torque.</summary>
    float GetTorqueFactor(float spin, int direction) => spin * direction > 0 ? 1 : TorqueCurve.At(Math.Min(1, MathF.Abs(spin) * RPS_TO_RPM / MaxWheelRPM));
}
