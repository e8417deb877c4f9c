using Mirevale.DevTools.Figure;
using Mirevale.DevTools.Sandbox;
using Mirevale.Equipment.Vehicles;
using Mirevale.Equipment.Vehicles.Cars;

namespace Mirevale.DevTools.Vehicles;

/// <summary>A test drive: a car and its rider, in an arena of their own. Positions are relative to the start.</summary>
sealed class TestDrive : IDisposable
{
    const float SettleTime = 2,   // seconds
        SpeedStep = 3;   // m/s per physics step

    readonly List<Body> _parts = [];

    /// <summary>The joints between the rider and the car.</summary>
    readonly List<HingeJoint> _riderJoints = [];
    readonly TestArena _arena;

    public readonly CarVehicle Car;
    public readonly SController Rider;

    TestDrive(string car, IReadOnlyList<Vector2> ground, float height)
    {
        _arena = new(ground);
        (Car, Rider) = SpawnVehicleWithRider<CarVehicle>(_arena, Assets.Get<Template>("Prefabs/Vehicles/" + car)!, height: height);
        Car.GetAllInChildren(_parts);
        Rider.Object.GetAllInChildren(_riderJoints);
        _riderJoints.RemoveAll(joint => !_parts.Contains(joint.OtherBody!));
    }

    public static Vector2[] FlatGround => [new(-200, 0), new(2000, 0)];

    /// <summary>Creates the outline of hilly ground. Each hill has the given height and length, in metres.</summary>
    public static Vector2[] CreateHills(float height = 2.4f, float length = 18) =>
        [new(-200, 0), .. Enumerable.Range(0, 1400).Select(i => new Vector2(10 + i / 2f, height / 2 * (1 - MathF.Cos(i * MathF.PI / length)))), new(2000, 0)];

    /// <summary>Creates the outline of level ground with a wall on it.</summary>
    public static Vector2[] CreateWall(float x, float height) => [new(-200, 0), new(x, 0), new(x, height), new(x + 1, height), new(x + 1, 0), new(2000, 0)];

    public Vector2 Position => Car.MainRb.Object.Position - new Vector2(0, TestArena.GroundY);
    public float Speed => Car.MainRb.Velocity.X;

    /// <summary>The lean in degrees, positive if the car leans to the left.</summary>
    public float Lean => Geometry.NormalizeAngle(Car.MainRb.Object.Angle);

    /// <summary>The widest gap in any joint, in metres. Includes the rider's own joints, those between rider and car, and the wheels.</summary>
    public float MaxGap => Math.Max(Rider.physicsController.GetGap(), Math.Max(_riderJoints.Where(static joint => joint.Exists()).Select(static joint => joint.GetGap()).DefaultIfEmpty().Max(), Car.Wheels.Select(GetWheelOffset).DefaultIfEmpty().Max()));

    /// <summary>Adds a vehicle with a rider, `height` metres above the ground. If `pose` is null, the rider takes the vehicle's first pose.</summary>
    public static (T Vehicle, SController Rider) SpawnVehicleWithRider<T>(TestArena arena, Template template, VehiclePose? pose = null, float height = 0) where T : Vehicle
    {
        var vehicle = template.Create<T>(arena.Add(new SceneObject("start", position: new(0, height))));
        SController rider = arena.AddPlayer(TestArena.HipHeight);
        FigureSandbox.StartRagdoll(rider);
        vehicle.MountStick(rider, pose ?? vehicle.Poses[0]);
        return (vehicle, rider);
    }

    /// <summary>Starts a test drive and waits until the car has settled on its wheels.</summary>
    public static async Task<TestDrive> Start(string car, IReadOnlyList<Vector2> ground)
    {
        TestDrive ride = new(car, ground, height: 0.02f);
        await After.Seconds(SettleTime);
        return ride;
    }

    /// <summary>Starts a test drive with a car in the air.</summary>
    public static TestDrive Drop(string car, float height) => new(car, FlatGround, height);

    public void AddEnemy(float x) => _arena.AddEnemy(x);

    /// <summary>Accelerates the car, the rider and the wheels together, in several steps. A single step would have the effect of a crash.</summary>
    public async Task Accelerate(float speed)
    {
        for (float currentSpeed = 0; currentSpeed < speed; await After.Step)
        {
            currentSpeed = Math.Min(speed, currentSpeed + SpeedStep);
            foreach (Body part in _parts.Concat(Rider.physicsController.physicsLimbs.Select(static limb => limb.rb)))
                part.Velocity = new(currentSpeed, 0);
            foreach (Wheel wheel in Car.Wheels)
                wheel.Rb.Spin = -currentSpeed / wheel.Collider.Bounds.Size.Y * 2;
        }
    }

    public void Dispose() => _arena.Dispose();

    /// <summary>Returns how far a wheel is from its axle. Only the horizontal distance counts, because the suspension moves wheels up and down.</summary>
    float GetWheelOffset(Wheel wheel) => MathF.Abs(Car.MainRb.Object.ToLocal(wheel.Object.Position).X - wheel.Get<SlideJoint>()!.OtherAnchor.X);
}
