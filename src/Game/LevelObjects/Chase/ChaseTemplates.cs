using Mirevale.Equipment.Vehicles.Cars;
using Mirevale.Gameplay.Roles;
using Mirevale.LevelObjects.Chunks;

namespace Mirevale.LevelObjects.Chase;

/// <summary>Who follows the player, what he flees in, and the road.</summary>
static class ChaseTemplates
{
    const string Prefabs = "Prefabs/Chase/", Road = "Prefabs/Chunks/Jungle_";

    /// <summary>Metres that their weapons reach.</summary>
    const float Reach = 12;

    [Template(Prefabs + "Helper")]
    static SceneObject Helper() => Pursuer("Motorcycle_0", "Bandit", new() { MinWheelRPM = 307, MaxWheelRPM = 478 });

    [Template(Prefabs + "Boss")]
    static SceneObject Boss() => Pursuer("BossJeep_0", "Bandit", new() { MinWheelRPM = 215, MaxWheelRPM = 334 });

    [Template(Prefabs + "Jeep")]
    static SceneObject Jeep()
    {
        SceneObject jeep = Assets.Get<Template>("Prefabs/Vehicles/Jeep_0")!.Build();
        var car = jeep.Get<CarVehicle>()!;
        CarTemplates.KeepUpright(car);
        (car.MaxWheelRPM, car.StartHealth, car.CrashSpeed) = (297, 600, float.PositiveInfinity);
        car.ControlScreenTemplate = Assets.Get<Template>("Prefabs/UI/InGame/Vehicles/Chase")!;
        car.CameraArgs = new() { WorldOffset = new(-2, 1.5f), CamSize = 10.5f };
        return jeep;
    }

    [Template("Prefabs/Scripts/BossfightControllerJungle")]
    static SceneObject Fight()
    {
        var fight = new BossfightControllerJungle
        {
            EnemyJeepTemplate = Assets.Get<Template>(Prefabs + "Helper")!,
            BossJeepTemplate = Assets.Get<Template>(Prefabs + "Boss")!,
            FinalChunkTemplate = Assets.Get<Template>(Road + "Goal")!,
            MusicSource = new() { Sound = Assets.Get<Sound>("Audio/Music/Boss#tune"), Loop = true, Group = "Music" },
        };
        return new("BossfightControllerJungle") { fight, fight.MusicSource };
    }

    /// <summary>Nobody waits along it.</summary>
    [Template(Prefabs + "Road")]
    static SceneObject EmptyRoad()
    {
        SceneObject road = Assets.Get<Template>("Prefabs/LevelObjects/EndlessRoad")!.Build();
        var chunks = road.Get<MapChunkSystem>()!;
        (chunks.ChunkTemplates, chunks.ChunkDeletionDistance) = ([.. Pieces.Select(static piece => Assets.Get<Template>(Prefabs + piece)!)], 90);
        return road;
    }

    static readonly string[] Pieces = ["Flat", "Hill", "Dip", "Ramp", "Bridge"];

    [AtStart]
    static void AddPieces()
    {
        foreach (string piece in Pieces)
            Templates.Add(Prefabs + piece, () => Emptied(Assets.Get<Template>(Road + piece)!.Build()));
    }

    static SceneObject Emptied(SceneObject chunk)
    {
        var piece = chunk.Get<MapChunk>()!;
        foreach (SEnemy enemy in piece.Enemies)
            enemy.Object.SetParent(null);
        piece.Enemies = [];
        return chunk;
    }

    static SceneObject Pursuer(string vehicle, string kind, BossfightCarVehicle pursuer)
    {
        SceneObject car = Assets.Get<Template>("Prefabs/Vehicles/" + vehicle)!.Build(), driver = Assets.Get<Template>("Prefabs/Stick/Enemies/" + kind)!.Build();
        driver.LocalPosition = new(0, 1.5f);
        (pursuer.Vehicle, pursuer.Driver) = (car.Get<CarVehicle>()!, driver.Get<SEnemy>()!);
        pursuer.Info = pursuer.Vehicle.Info;
        (pursuer.Driver.IsKillToWin, pursuer.Driver.weapons.attackRadius) = (false, Reach);
        return new(vehicle) { pursuer, car, driver };
    }
}
