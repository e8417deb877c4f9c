namespace Mirevale.Equipment.Vehicles.Cars;

/// <summary>Makes a helicopter fly. Accelerating tilts it forwards, braking tilts it backwards, and doing both lifts it straight up. Without input, it sinks.</summary>
public class Rotor : Component
{
    const float LiftGain = 3,   // m/s² per m/s below the target climb speed
        MaxLift = 6;   // m/s²
    const float MaxBladeSpeed = 1400,   // degrees per second
        SpinUpTime = 0.5f;   // seconds
    const float ClimbSpeed = 4, DescentSpeed = 2;   // m/s
    const float AirDrag = 0.35f;   // fraction of its speed the helicopter loses per second

    float _bladeAngle, _bladeSpeed, _bladeAcceleration;

    public CarVehicle Car;
    public AngleDrive Balance;
    public SceneObject Blades,   // the main rotor, seen edge-on
        TailBlades;   // the tail rotor, seen face-on
    public float LeanAngle = 18;   // degrees
    public float Ceiling = float.MaxValue;   // maximum height, in metres

    /// <summary>The total mass of the helicopter and its rider, in kg.</summary>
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

    /// <summary>Animates the rotors. The main one is seen edge-on, so its sprite shrinks and grows instead of turning.</summary>
    protected override void OnFrame()
    {
        _bladeSpeed = DampedSpring.MoveTowards(ref _bladeAcceleration, _bladeSpeed, Car.IsRunning ? MaxBladeSpeed : 0, SpinUpTime, Clock.Delta);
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
