using Mirevale.DevTools.Figure;
using Mirevale.DevTools.Sandbox;
using Mirevale.Equipment.Vehicles;
using Mirevale.Equipment.Vehicles.Cars;

namespace Mirevale.DevTools.Vehicles;

/// <summary>A figure on a car, on ground of its own. Places are seen from where it begins.</summary>
sealed class TestDrive : IDisposable
{
    const float SettleTime = 2, SpeedStep = 3;

    readonly List<Body> _parts = [];

    /// <summary>What holds him on his seat.</summary>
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

    /// <summary>So many metres high and long.</summary>
    public static Vector2[] CreateHills(float height = 2.4f, float length = 18) =>
        [new(-200, 0), .. Enumerable.Range(0, 1400).Select(i => new Vector2(10 + i / 2f, height / 2 * (1 - MathF.Cos(i * MathF.PI / length)))), new(2000, 0)];

    /// <summary>Level, up to a block that stands on it.</summary>
    public static Vector2[] CreateWall(float at, float height) => [new(-200, 0), new(at, 0), new(at, height), new(at + 1, height), new(at + 1, 0), new(2000, 0)];

    public Vector2 Position => Car.MainRb.Object.Position - new Vector2(0, TestArena.Depth);
    public float Speed => Car.MainRb.Velocity.X;

    /// <summary>In degrees; to the left of upright is more.</summary>
    public float Lean => Geometry.NormalizeAngle(Car.MainRb.Object.Angle);

    /// <summary>How many metres the widest open joint gapes: one of his, one that holds him, or an axle.</summary>
    public float Gap => Math.Max(Rider.physicsController.GetGap(), Math.Max(_riderJoints.Where(static joint => joint.Exists()).Select(static joint => joint.GetGap()).DefaultIfEmpty().Max(), Car.Wheels.Select(GetWheelOffset).DefaultIfEmpty().Max()));

    /// <summary>So many metres above the ground. Without a pose he sits as one does.</summary>
    public static (T Vehicle, SController Rider) SpawnVehicleWithRider<T>(TestArena arena, Template template, VehiclePose? pose = null, float height = 0) where T : Vehicle
    {
        var vehicle = template.Create<T>(arena.Add(new SceneObject("place", at: new(0, height))));
        SController rider = arena.AddPlayer(TestArena.HipHeight);
        FigureSandbox.StartRagdoll(rider);
        vehicle.MountStick(rider, pose ?? vehicle.Poses[0]);
        return (vehicle, rider);
    }

    /// <summary>Stands on its wheels before it begins.</summary>
    public static async Task<TestDrive> Start(string car, IReadOnlyList<Vector2> ground)
    {
        TestDrive ride = new(car, ground, height: 0.02f);
        await After.Seconds(SettleTime);
        return ride;
    }

    /// <summary>Falls from there.</summary>
    public static TestDrive Drop(string car, float height) => new(car, FlatGround, height);

    public void AddEnemy(float x) => _arena.AddEnemy(x);

    /// <summary>All of it moves, and its wheels roll. Not at once: that would be a crash.</summary>
    public async Task Accelerate(float speed)
    {
        for (float now = 0; now < speed; await After.Step)
        {
            now = Math.Min(speed, now + SpeedStep);
            foreach (Body part in _parts.Concat(Rider.physicsController.physicsLimbs.Select(static limb => limb.rb)))
                part.Velocity = new(now, 0);
            foreach (Wheel wheel in Car.Wheels)
                wheel.Rb.Spin = -now / wheel.Collider.Bounds.Size.Y * 2;
        }
    }

    public void Dispose() => _arena.Dispose();

    /// <summary>Sideways: its spring lets it move up and down.</summary>
    float GetWheelOffset(Wheel wheel) => MathF.Abs(Car.MainRb.Object.ToLocal(wheel.Object.Position).X - wheel.Get<SlideJoint>()!.OtherAnchor.X);
}
