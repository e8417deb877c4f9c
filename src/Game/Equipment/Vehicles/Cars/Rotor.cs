namespace Mirevale.Equipment.Vehicles.Cars;

/// <summary>Carries a car through the air. Gas and brake lean it, and it flies where it leans; both together lift it straight up, and with neither it sinks.</summary>
public class Rotor : Component
{
    /// <summary>How fast it reaches the speed at which it should rise, in metres a second squared for each that it lacks, and at most.</summary>
    const float Eagerness = 3, MostLift = 6;

    /// <summary>In degrees a second, and seconds until it turns as fast.</summary>
    const float TurnSpeed = 1400, StartTime = 0.5f;

    /// <summary>In metres a second.</summary>
    const float Rise = 4, Sink = 2;

    /// <summary>The share of its speed that the air takes away in a second.</summary>
    const float AirDrag = 0.35f;

    float _turn, _speed, _change;

    public CarVehicle Car;
    public AngleDrive Balance;

    /// <summary>Seen from the side, and from in front.</summary>
    public SceneObject Blades, TailBlades;

    /// <summary>In degrees.</summary>
    public float Lean = 18;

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
        _speed = Smooth.Damp(ref _change, _speed, Car.IsRunning ? TurnSpeed : 0, StartTime, Clock.Delta);
        _turn = (_turn + _speed * Clock.Delta) % 360;
        Blades.Scale = new(MathF.Cos(float.DegreesToRadians(_turn)), 1);
        TailBlades.LocalAngle = _turn;
    }

    void Fly(Body body)
    {
        Balance.Target = Car.Gas == Car.Braking ? 0 : Car.Gas ? -Lean : Lean;
        float wanted = Car.Gas || Car.Braking ? Math.Min(Rise, Ceiling - body.Object.Position.Y) : -Sink;
        float lift = Math.Clamp((wanted - body.Velocity.Y) * Eagerness, -MostLift, MostLift) - Physics.Gravity.Y;
        body.AddForce((body.Object.Up * lift - body.Velocity * AirDrag) * Mass);
    }
}
