using Mirevale.DevTools.Yard;
using Mirevale.Equipment.Vehicles.Mounts;

namespace Mirevale.DevTools.Vehicles;

/// <summary>What one rides for, as strips of twelve pictures.</summary>
static class VehicleStrips
{
    const int Pictures = 12;

    /// <summary>Behind a ramp. One lands lower than one leaves, which gives time for a turn.</summary>
    static readonly Vector2[] Gap = [new(-200, 0), new(14, 0), new(17, 0.4f), new(20.5f, 1.8f), new(20.6f, -8), new(24, -8), new(24.1f, -4), new(2000, -4)];

    static readonly Dictionary<string, Func<string, Task>> Moments = new()
    {
        ["rears"] = static file => Drive(file, "Motorcycle_0", Ride.Level, wait: 0, every: 0.12f),
        ["tips"] = static file => Drive(file, "ShoppingCart_0", Ride.Waves(1.6f, 5), wait: 2.1f, every: 0.14f),
        ["bowls"] = static file => Drive(file, "Jeep_0", Ride.Level, wait: 1.6f, every: 0.1f, enemies: 5, ahead: 3),
        ["flies"] = static file => Crash(file, "Jeep_0"),
        ["somersault"] = static file => Drive(file, "Chair_0", Gap, wait: 3.9f, every: 0.13f),
        ["cannon"] = Shoot,
    };

    [Command("vehicles.strips")]
    static async Task Take(string folder)
    {
        Directory.CreateDirectory(folder);
        foreach ((string name, Func<string, Task> take) in Moments)
            await take(Path.Combine(folder, $"{name}.png"));
    }

    /// <summary>With full gas, through as many enemies as there are.</summary>
    static async Task Drive(string file, string car, IReadOnlyList<Vector2> ground, float wait, float every, int enemies = 0, float ahead = 0)
    {
        using Ride ride = await Ride.Begin(car, ground);
        for (int i = 0; i < enemies; i++)
            ride.AddEnemy(12 + 1.5f * i);
        ride.Car.SetGas(true);
        await After.Seconds(wait);
        await Follow(file, ride.Rider, every, ahead);
    }

    /// <summary>Into a low wall.</summary>
    static async Task Crash(string file, string car)
    {
        using Ride ride = await Ride.Begin(car, Ride.Wall(at: 7, height: 0.9f));
        await ride.Push(17);
        await After.Seconds(0.2f);
        await Follow(file, ride.Rider, every: 0.09f);
    }

    static async Task Shoot(string file)
    {
        using Trial trial = new(wall: 60);
        (CannonVehicle cannon, _) = Ride.Seat<CannonVehicle>(trial, Assets.Get<Template>("Prefabs/Vehicles/Cannon_0")!);
        for (double end = Clock.Now + 0.7; Clock.Now < end; await After.Frame)
            cannon.SetInput(-1);
        await PictureStrip.Take(file, static () => new(4.4f, Trial.Depth + 5), reach: 6.4f, Pictures, async i =>
        {
            if (i == 1)
                cannon.Fire();
            await After.Seconds(0.04f);
        });
    }

    /// <summary>So many metres ahead of him it shows more.</summary>
    static Task Follow(string file, SController rider, float every, float ahead = 0) =>
        PictureStrip.Take(file, () => rider.GetCurrentRootT().Position + new Vector2(ahead / 2, 0), 2.4f + ahead / 2, Pictures, async _ => await After.Seconds(every));
}
