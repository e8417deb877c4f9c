using Mirevale.Stick.Core;
using Mirevale.Stick.Core.Ragdoll;

namespace Mirevale.Equipment.Vehicles.Cars;

/// <summary>Whatever has wheels. Two keys drive it there and back, and turn it over in the air.</summary>
public partial class CarVehicle : Vehicle
{
    const float RPS_TO_RPM = 9.549296f;

    /// <summary>On each wheel, in newton metres times the length of a step.</summary>
    public float Torque;

    /// <summary>Where the torque curve ends.</summary>
    public float MaxWheelRPM;

    /// <summary>The share of the torque that is left at a share of the top speed.</summary>
    public Curve TorqueCurve = new(new CurveKey(0, 1, 0, 0), new CurveKey(1, 0, -2, -2));

    /// <summary>How much faster the body spins with each second of gas, in radians a second.</summary>
    public float BodyAirtimeTorque = 15, BodyGroundTorque = 1;
    public float MaxBodyAirtimeRPM = 60;

    /// <summary>What gets off flies up and backwards with this speed.</summary>
    public float DismountVelocity = 8;

    /// <summary>Presses it to the ground, in metres a second squared times the length of a step.</summary>
    public float AdditionalGravity = 10;
    public List<Wheel> Wheels = [];

    /// <summary>Who gets off flies to its right.</summary>
    public SceneObject DismountDir;

    int _airtimeDir;

    public bool Gas { get; private set; }
    public bool Braking { get; private set; }

    /// <summary>The way it drove last on the ground: 1 is forwards.</summary>
    public MReactiveProperty<int> GroundDir { get; } = new(0);

    public bool IsGrounded => Wheels.Exists(static wheel => wheel.IsGrounded);

    bool IsWrecked => StartHealth > 0 && Health <= 0;

    public void SetGas(bool on) => Gas = on;

    /// <summary>Drives backwards. Gas wins.</summary>
    public void SetBraking(bool on) => Braking = on;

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
        foreach (Wheel wheel in Wheels)
            foreach (Collider other in AllColliders)
                if (other != wheel.Collider)
                    wheel.Collider.Ignore(other, true);
        MainRb.MaxSpin = MaxBodyAirtimeRPM / RPS_TO_RPM;
        BeginEffects();
    }

    protected override void OnFixedStep()
    {
        ShowDriving();
        if (IsWrecked)
            return;
        if (!MainRb.IsAsleep)
            MainRb.Push(new(0, -AdditionalGravity * (float)Clock.Step), ForceKind.Acceleration);
        if (Gas || Braking)
            Drive(Gas ? 1 : -1);
    }

    void Drive(int way)
    {
        bool isGrounded = IsGrounded;
        if (isGrounded)
            TurnWheels(way);
        if (_airtimeDir == -way)
            MainRb.Spin = 0;
        _airtimeDir = way;
        MainRb.Spin += (isGrounded ? BodyGroundTorque : BodyAirtimeTorque) * way * (float)Clock.Step;
    }

    /// <summary>Whoever turns round stands still first.</summary>
    void TurnWheels(int way)
    {
        if (GroundDir.Value == -way)
            Wheels.ForEach(static wheel => wheel.Rb.Spin = 0);
        GroundDir.Value = way;
        foreach (Wheel wheel in Wheels)
            wheel.Rb.Twist(-Torque * way * Strength(wheel.Rb.Spin, way) * (float)Clock.Step);
    }

    /// <summary>Against its own turn a wheel has all its torque.</summary>
    float Strength(float spin, int way) => spin * way > 0 ? 1 : TorqueCurve.At(Math.Min(1, MathF.Abs(spin) * RPS_TO_RPM / MaxWheelRPM));
}
