using Mirevale.DevTools.Sandbox;
using Mirevale.Equipment.Vehicles.Mounts;

namespace Mirevale.DevTools.Vehicles;

/// <summary>Records the highlights of riding, as strips of twelve frames.</summary>
static class VehicleStrips
{
    const int FrameCount = 12;

    /// <summary>The outline of a ramp followed by a gap. The far side is lower, to leave time for a somersault.</summary>
    static readonly Vector2[] GapGround = [new(-200, 0), new(14, 0), new(17, 0.4f), new(20.5f, 1.8f), new(20.6f, -8), new(24, -8), new(24.1f, -4), new(2000, -4)];

    static readonly Dictionary<string, Func<string, Task>> Recordings = new()
    {
        ["wheelie"] = static file => RecordDrive(file, "Motorcycle_0", TestDrive.FlatGround, delay: 0, interval: 0.12f),
        ["tipping"] = static file => RecordDrive(file, "ShoppingCart_0", TestDrive.CreateHills(1.6f, 5), delay: 2.1f, interval: 0.14f),
        ["bowling"] = static file => RecordDrive(file, "Jeep_0", TestDrive.FlatGround, delay: 1.6f, interval: 0.1f, enemyCount: 5, lookAhead: 3),
        ["crash"] = static file => RecordCrash(file, "Jeep_0"),
        ["somersault"] = static file => RecordDrive(file, "Chair_0", GapGround, delay: 3.9f, interval: 0.13f),
        ["cannon"] = RecordCannonShot,
    };

    [Command("vehicles.strips")]
    static async Task RecordAll(string folder)
    {
        Directory.CreateDirectory(folder);
        foreach ((string name, Func<string, Task> record) in Recordings)
            await record(Path.Combine(folder, $"{name}.png"));
    }

    /// <summary>Records a drive at full throttle, through any enemies in the car's path.</summary>
    static async Task RecordDrive(string file, string car, IReadOnlyList<Vector2> ground, float delay, float interval, int enemyCount = 0, float lookAhead = 0)
    {
        using TestDrive ride = await TestDrive.Start(car, ground);
        for (int i = 0; i < enemyCount; i++)
            ride.AddEnemy(12 + 1.5f * i);
        ride.Car.SetGas(true);
        await After.Seconds(delay);
        await RecordRider(file, ride.Rider, interval, lookAhead);
    }

    /// <summary>Records a crash into a low wall.</summary>
    static async Task RecordCrash(string file, string car)
    {
        using TestDrive ride = await TestDrive.Start(car, TestDrive.CreateWall(x: 7, height: 0.9f));
        await ride.Accelerate(17);
        await After.Seconds(0.2f);
        await RecordRider(file, ride.Rider, interval: 0.09f);
    }

    static async Task RecordCannonShot(string file)
    {
        using TestArena arena = new(wallDistance: 60);
        (CannonVehicle cannon, _) = TestDrive.SpawnVehicleWithRider<CannonVehicle>(arena, Assets.Get<Template>("Prefabs/Vehicles/Cannon_0")!);
        for (double end = Clock.Now + 0.7; Clock.Now < end; await After.Frame)
            cannon.SetInput(-1);
        await FrameStrip.Record(file, static () => new(4.4f, TestArena.GroundY + 5), viewSize: 6.4f, FrameCount, async i =>
        {
            if (i == 1)
                cannon.Fire();
            await After.Seconds(0.04f);
        });
    }

    /// <summary>Records the rider. `lookAhead` is how much more the view shows in front of the rider, in metres.</summary>
    static Task RecordRider(string file, SController rider, float interval, float lookAhead = 0) =>
        FrameStrip.Record(file, () => rider.GetCurrentRootT().Position + new Vector2(lookAhead / 2, 0), 2.4f + lookAhead / 2, FrameCount, async _ => await After.Seconds(interval));
}
