using System.Numerics;
using Engine;
using Mirevale.Core;
using Mirevale.DevTools.Sandbox;
using Mirevale.DevTools.Vehicles;
using Mirevale.Equipment.Vehicles;
using Mirevale.Gameplay.Cameras;
using Mirevale.LevelObjects.Chunks;
using Mirevale.Tests.Helpers;

namespace Bench;

/// <summary>Measures driving at different speeds, and how long new vehicles and pieces of road take. Then checks how much memory three kilometres of road use.</summary>
class VehiclesBenchmark : IBenchmark
{
    const int FrameCount = 240;

    public string Budget => "frames at 20 m/s take at most 1.2 times as long as at 5 m/s; 0 bytes, except when saving every 5 s; 4 ms per new vehicle with its rider, 6 ms per piece of road; no more components and memory after 3 km than after 300 m";

    public void Run()
    {
        using Play play = GameSetup.StartGame(developer: false);
        play.Until(() => Game.gameMode is { IsRunning: true });
        Game.LoadLevel("Level22").Forget();
        play.Until(() => Game.CurrentSceneName == "Level22" && Game.gameMode is { IsRunning: true });
        play.Wait(1);
        MeasureDriving(play);
        MeasureSpawning(play);
        MeasureLongRoad(play);
    }

    /// <summary>Alternates between the speeds, so other programs affect both equally.</summary>
    static void MeasureDriving(Play play)
    {
        Measurement.Print("frame before the ride", FrameCount, static () => Loop.Frame(1 / 60.0));
        using TestDrive testDrive = play.WaitForResult(TestDrive.Start("Jeep_0", TestDrive.FlatGround));
        for (int i = 0; i < 10; i++)
            testDrive.AddEnemy(-40 - 1.5f * i);
        for (int round = 1; round <= 4; round++)   // the first round is a warm-up
            foreach (float speed in new[] { 5f, 20 })
            {
                play.Until(() => HoldSpeed(testDrive, speed));
                Measurement.Print($"frame at {speed} m/s, round {round}", FrameCount, static () => Loop.Frame(1 / 60.0), () => HoldSpeed(testDrive, speed));
            }
    }

    /// <summary>Accelerates or brakes towards this speed. Returns whether the vehicle has reached it.</summary>
    static bool HoldSpeed(TestDrive testDrive, float speed)
    {
        testDrive.Car.SetGas(testDrive.Speed < speed);
        testDrive.Car.SetBraking(testDrive.Speed > speed + 1);
        return MathF.Abs(testDrive.Speed - speed) < 1;
    }

    static void MeasureSpawning(Play play)
    {
        TestArena? arena = null;
        foreach (string vehicle in new[] { "warm-up", "Jeep_0", "ShoppingCart_0", "Motorcycle_0" })
        {
            Template template = Assets.Get<Template>("Prefabs/Vehicles/" + (vehicle == "warm-up" ? "Jeep_0" : vehicle))!;
            Measurement.Print($"creating a vehicle with its rider, {vehicle}", 40, () => TestDrive.SpawnVehicleWithRider<Vehicle>(arena = new(), template), () =>
            {
                arena!.Dispose();
                play.Wait(0.1);
            });
        }
    }

    /// <summary>Moves the camera along the road without a vehicle.</summary>
    static void MeasureLongRoad(Play play)
    {
        var template = Assets.Get<Template>("Prefabs/Chunks/Jungle_Hill")!;
        MapChunk? chunk = null;
        foreach (string label in new[] { "warm-up", "creating a piece of road with its enemy" })
            Measurement.Print(label, 40, () => (chunk = template.Create<MapChunk>()).Init(), () =>
            {
                chunk!.Object.Destroy();
                play.Wait(0.1);
            });
        CameraFollow follower = CameraFollow.inst!;
        follower.Enabled = false;
        var road = Scenes.First<MapChunkSystem>()!;
        Vector2 startPosition = road.InitialSpawnT.Position;
        var components = new List<Component>();
        for (float distance = 0; distance <= 3000; distance += 0.5f)
        {
            follower.Object.Position = startPosition + new Vector2(distance, road.Chunks[^1].Right.Position.Y - startPosition.Y);
            Loop.Frame(1 / 60.0);
            if (distance is not (300 or 3000))
                continue;
            Scenes.All(components, includeInactive: true);
            Console.WriteLine($"after {distance} m of road: {components.Count(static component => component is Body)} bodies, {components.Count} components, {GC.GetTotalMemory(forceFullCollection: true) / 1e6:0.0} MB");
        }
    }
}
