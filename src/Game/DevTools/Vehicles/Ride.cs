using Mirevale.DevTools.Figure;
using Mirevale.DevTools.Yard;
using Mirevale.Equipment.Vehicles;
using Mirevale.Equipment.Vehicles.Cars;

namespace Mirevale.DevTools.Vehicles;

/// <summary>A figure on a car, on ground of its own. Places are seen from where it begins.</summary>
sealed class Ride : IDisposable
{
    const float SettleTime = 2, Shove = 3;

    readonly List<Body> _parts = [];

    /// <summary>What holds him on his seat.</summary>
    readonly List<HingeJoint> _ties = [];
    readonly Trial _trial;

    public readonly CarVehicle Car;
    public readonly SController Rider;

    Ride(string car, IReadOnlyList<Vector2> ground, float height)
    {
        _trial = new(ground);
        (Car, Rider) = Seat<CarVehicle>(_trial, Assets.Get<Template>("Prefabs/Vehicles/" + car)!, height: height);
        Car.GetAllInChildren(_parts);
        Rider.Object.GetAllInChildren(_ties);
        _ties.RemoveAll(joint => !_parts.Contains(joint.OtherBody!));
    }

    public static Vector2[] Level => [new(-200, 0), new(2000, 0)];

    /// <summary>So many metres high and long.</summary>
    public static Vector2[] Waves(float height = 2.4f, float length = 18) =>
        [new(-200, 0), .. Enumerable.Range(0, 1400).Select(i => new Vector2(10 + i / 2f, height / 2 * (1 - MathF.Cos(i * MathF.PI / length)))), new(2000, 0)];

    /// <summary>Level, up to a block that stands on it.</summary>
    public static Vector2[] Wall(float at, float height) => [new(-200, 0), new(at, 0), new(at, height), new(at + 1, height), new(at + 1, 0), new(2000, 0)];

    public Vector2 Place => Car.MainRb.Object.Position - new Vector2(0, Trial.Depth);
    public float Speed => Car.MainRb.Velocity.X;

    /// <summary>In degrees; to the left of upright is more.</summary>
    public float Lean => Geometry.NormalizeAngle(Car.MainRb.Object.Angle);

    /// <summary>How many metres the widest open joint gapes: one of his, one that holds him, or an axle.</summary>
    public float Gap => Math.Max(Rider.physicsController.Gap(), Math.Max(_ties.Where(static tie => tie.Exists()).Select(static tie => tie.Gap()).DefaultIfEmpty().Max(), Car.Wheels.Select(Stray).DefaultIfEmpty().Max()));

    /// <summary>So many metres above the ground. Without a pose he sits as one does.</summary>
    public static (T Vehicle, SController Rider) Seat<T>(Trial trial, Template template, VehiclePose? pose = null, float height = 0) where T : Vehicle
    {
        var vehicle = template.Create<T>(trial.Add(new SceneObject("place", at: new(0, height))));
        SController rider = trial.AddPlayer(Trial.HipHeight);
        FigureYard.LetGo(rider);
        vehicle.MountStick(rider, pose ?? vehicle.Poses[0]);
        return (vehicle, rider);
    }

    /// <summary>Stands on its wheels before it begins.</summary>
    public static async Task<Ride> Begin(string car, IReadOnlyList<Vector2> ground)
    {
        Ride ride = new(car, ground, height: 0.02f);
        await After.Seconds(SettleTime);
        return ride;
    }

    /// <summary>Falls from there.</summary>
    public static Ride Drop(string car, float height) => new(car, Level, height);

    public void AddEnemy(float x) => _trial.AddEnemy(x);

    /// <summary>All of it moves, and its wheels roll. Not at once: that would be a crash.</summary>
    public async Task Push(float speed)
    {
        for (float now = 0; now < speed; await After.Step)
        {
            now = Math.Min(speed, now + Shove);
            foreach (Body part in _parts.Concat(Rider.physicsController.physicsLimbs.Select(static limb => limb.rb)))
                part.Velocity = new(now, 0);
            foreach (Wheel wheel in Car.Wheels)
                wheel.Rb.Spin = -now / wheel.Collider.Bounds.Size.Y * 2;
        }
    }

    public void Dispose() => _trial.Dispose();

    /// <summary>Sideways: its spring lets it move up and down.</summary>
    float Stray(Wheel wheel) => MathF.Abs(Car.MainRb.Object.ToLocal(wheel.Object.Position).X - wheel.Get<SlideJoint>()!.OtherAnchor.X);
}
