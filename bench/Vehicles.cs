using System.Numerics;
using Engine;
using Mirevale.Core;
using Mirevale.DevTools.Vehicles;
using Mirevale.DevTools.Sandbox;
using Mirevale.Equipment.Vehicles;
using Mirevale.Gameplay.Cameras;
using Mirevale.LevelObjects.Chunks;
using Mirevale.Tests.Helpers;

namespace Bench;

/// <summary>A fast jeep beside a slow one, each with ten standing enemies; new vehicles and pieces of road; and what is left after three kilometres of them.</summary>
class Vehicles : IBench
{
    const int Frames = 240;

    public string Budget => "a frame at 20 m/s 1.2 times one at 5, no bytes but those of the save every 5 s; a vehicle with its rider 4 ms, a piece of road 6 ms; after 3 km as many parts and as much memory as after 300 m";

    public void Run()
    {
        using Play play = Repository.StartGame(developer: false);
        play.Until(() => Game.gameMode is { IsRunning: true });
        Game.LoadLevel("Level22").Forget();
        play.Until(() => Game.CurrentSceneName == "Level22" && Game.gameMode is { IsRunning: true });
        play.Wait(1);
        Drive(play);
        Seat(play);
        Travel(play);
    }

    /// <summary>In turns, as the machine is noisy.</summary>
    static void Drive(Play play)
    {
        Measure.Print("a frame before the ride", Frames, static () => Loop.Frame(1 / 60.0));
        using TestDrive ride = play.Result(TestDrive.Start("Jeep_0", TestDrive.FlatGround));
        for (int i = 0; i < 10; i++)
            ride.AddEnemy(-40 - 1.5f * i);
        for (int round = 1; round <= 4; round++)   // the first one warms up
            foreach (float speed in new[] { 5f, 20 })
            {
                play.Until(() => Keep(ride, speed));
                Measure.Print($"a frame at {speed} m/s, round {round}", Frames, static () => Loop.Frame(1 / 60.0), () => Keep(ride, speed));
            }
    }

    /// <summary>True once it is that fast.</summary>
    static bool Keep(TestDrive ride, float speed)
    {
        ride.Car.SetGas(ride.Speed < speed);
        ride.Car.SetBraking(ride.Speed > speed + 1);
        return MathF.Abs(ride.Speed - speed) < 1;
    }

    static void Seat(Play play)
    {
        TestArena? trial = null;
        foreach (string vehicle in new[] { "warming up", "Jeep_0", "ShoppingCart_0", "Motorcycle_0" })
        {
            Template template = Assets.Get<Template>("Prefabs/Vehicles/" + (vehicle == "warming up" ? "Jeep_0" : vehicle))!;
            Measure.Print($"a vehicle with its rider, {vehicle}", 40, () => TestDrive.SpawnVehicleWithRider<Vehicle>(trial = new(), template), () =>
            {
                trial!.Dispose();
                play.Wait(0.1);
            });
        }
    }

    /// <summary>The camera flies along the road.</summary>
    static void Travel(Play play)
    {
        var piece = Assets.Get<Template>("Prefabs/Chunks/Jungle_Hill")!;
        MapChunk? made = null;
        foreach (string what in new[] { "warming up", "a piece of road with its enemy" })
            Measure.Print(what, 40, () => (made = piece.Create<MapChunk>()).Init(), () =>
            {
                made!.Object.Destroy();
                play.Wait(0.1);
            });
        CameraFollow follower = CameraFollow.inst!;
        follower.Enabled = false;
        var road = Scenes.First<MapChunkSystem>()!;
        Vector2 begin = road.InitialSpawnT.Position;
        var parts = new List<Component>();
        for (float way = 0; way <= 3000; way += 0.5f)
        {
            follower.Object.Position = begin + new Vector2(way, road.Chunks[^1].Right.Position.Y - begin.Y);
            Loop.Frame(1 / 60.0);
            if (way is not (300 or 3000))
                continue;
            Scenes.All(parts, includeInactive: true);
            Console.WriteLine($"after {way} m of road: {parts.Count(static part => part is Body)} bodies, {parts.Count} parts, {GC.GetTotalMemory(forceFullCollection: true) / 1e6:0.0} MB");
        }
    }
}
