namespace Mirevale.Equipment.Vehicles.Cars;

/// <summary>Carries a car through the air. Gas and brake lean it, and it flies where it leans; both together lift it straight up, and with neither it sinks.</summary>
public class Rotor : Component
{
    /// <summary>How fast it reaches the speed at which it should rise, in metres a second squared for each that it lacks, and at most.</summary>
    const float LiftGain = 3, MaxLift = 6;

    /// <summary>In degrees a second, and seconds until it turns as fast.</summary>
    const float MaxBladeSpeed = 1400, SpinUpTime = 0.5f;

    /// <summary>In metres a second.</summary>
    const float ClimbSpeed = 4, DescentSpeed = 2;

    /// <summary>The share of its speed that the air takes away in a second.</summary>
    const float AirDrag = 0.35f;

    float _bladeAngle, _bladeSpeed, _bladeAcceleration;

    public CarVehicle Car;
    public AngleDrive Balance;

    /// <summary>Seen from the side, and from in front.</summary>
    public SceneObject Blades, TailBlades;

    /// <summary>In degrees.</summary>
    public float LeanAngle = 18;

    /// <summary>In metres: higher up the air is too thin.</summary>
    public float Ceiling = float.MaxValue;

    /// <summary>With whoever rides it.</summary>
    float Mass
    {
        get
        {
            float mass = Car.MainRb.Mass;
            foreach (SPhysicsLimb limb in Car.Stick!.physicsController.physicsLimbs)
                mass += limb.rb.Mass;
            return mass;
        }
    }

    protected override void OnFixedStep()
    {
        Balance.Enabled = Car.IsRunning;
        if (Car.IsRunning)
            Fly(Car.MainRb);
    }

    /// <summary>Blades that turn are seen to shrink and grow.</summary>
    protected override void OnFrame()
    {
        _bladeSpeed = Smooth.Damp(ref _bladeAcceleration, _bladeSpeed, Car.IsRunning ? MaxBladeSpeed : 0, SpinUpTime, Clock.Delta);
        _bladeAngle = (_bladeAngle + _bladeSpeed * Clock.Delta) % 360;
        Blades.Scale = new(MathF.Cos(float.DegreesToRadians(_bladeAngle)), 1);
        TailBlades.LocalAngle = _bladeAngle;
    }

    void Fly(Body body)
    {
        Balance.Target = Car.Gas == Car.Braking ? 0 : Car.Gas ? -LeanAngle : LeanAngle;
        float targetSpeed = Car.Gas || Car.Braking ? Math.Min(ClimbSpeed, Ceiling - body.Object.Position.Y) : -DescentSpeed;
        float lift = Math.Clamp((targetSpeed - body.Velocity.Y) * LiftGain, -MaxLift, MaxLift) - Physics.Gravity.Y;
        body.AddForce((body.Object.Up * lift - body.Velocity * AirDrag) * Mass);
    }
}
