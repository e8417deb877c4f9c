using Mirevale.Gameplay.Roles;
using Mirevale.Gameplay.Worlds;
using Mirevale.LevelObjects.Terrain;
using static Mirevale.Gameplay.LevelParts;

namespace Mirevale.LevelObjects.Chunks;

/// <summary>Creates pieces of a jungle road, e.g. "Prefabs/Chunks/Jungle_Hill". Any vehicle can cross them at a moderate speed.</summary>
static class JungleChunks
{
    const string PathPrefix = "Prefabs/Chunks/Jungle_", PlantSheet = "Props/jungle#", RoadSheet = "Props/road#", EarthSheet = "Props/earth#";
    const float Depth = 16, WaveStep = 1, HipHeight = 0.92f;
    const float GoalZoneHeight = 1000;   // metres, so helicopters can't fly over the goal
    const int RoadsideOrder = -70;   // behind figures and vehicles
    const int UndergroundOrder = -58;   // for sprites buried in the ground

    /// <summary>Creates a jungle road that goes on until <see cref="MapChunkSystem.FinishWith"/> is called.</summary>
    [Template("Prefabs/LevelObjects/EndlessRoad")]
    static SceneObject BuildEndlessRoad()
    {
        var road = new MapChunkSystem { ChunkTemplates = [.. new[] { "Flat", "Hill", "Dip", "Ramp", "Logs", "Bridge" }.Select(static name => Assets.Get<Template>(PathPrefix + name)!)], InitialSpawnT = new("start") };
        return new("EndlessRoad") { road, road.InitialSpawnT };
    }

    [Template(PathPrefix + "Flat")]
    static SceneObject BuildFlat() => BuildChunk([new(0, 0), new(30, 0)], enemyX: 10, "Bandit", ("tree", 5, 0), ("fern", 16, 0), ("stump", 25, 0)).WithBuriedObjects(("beast", 12, -5.4f), ("chest", 24, -4.2f)).WithMoney(new(8, 1), new(22, 1));

    [Template(PathPrefix + "Hill")]
    static SceneObject BuildHill()
    {
        Vector2[] road = [new(0, 0), .. GetWavePoints(13, 38, 3), new(40, 0)];
        return BuildChunk(road, enemyX: 9, "Brawler", ("fern", 3, 0), ("tree", 25, 2.9f)).WithBuriedObjects(("worm", 8, -3), ("cellar", 25, -3.6f), ("bones", 35, -3.6f)).WithMoney(new(12, 1), new(25.5f, 4.2f), new(31, 3.2f));
    }

    [Template(PathPrefix + "Dip")]
    static SceneObject BuildDip()
    {
        Vector2[] road = [new(0, 0), .. GetWavePoints(12, 38, -2.5f), new(40, 0)];
        return BuildChunk(road, enemyX: 8, "Brawler", ("fern", 3, 0), ("pillar", 25, -2.6f)).WithBuriedObjects(("bones", 7, -4), ("idol", 25, -6.4f), ("worm", 35, -3.4f)).WithMoney(new(25, -1.4f), new(37, 1.2f));
    }

    /// <summary>Creates a ramp for jumping over a ditch. Players too slow to clear it find money at the bottom.</summary>
    [Template(PathPrefix + "Ramp")]
    static SceneObject BuildRamp()
    {
        Vector2[] road = [new(0, 0), new(14, 0), new(17, 0.35f), new(20, 1.1f), new(22.5f, 0), new(25, -0.6f), new(27, -0.6f), new(32, 0), new(40, 0)];
        Vector2[] moneyAbove = [new(13, 1), new(21.5f, 2.4f), new(25, 2.6f)], moneyInDitch = [new(24, 0.3f), new(25.5f, 0.2f), new(27, 0.2f)];
        SceneObject chunk = BuildChunk(road, enemyX: 8, "Brawler", ("tree", 35, 0)).WithBuriedObjects(("saucer", 11, -4.6f), ("bones", 24, -4.4f), ("roots", 35, -0.5f)).WithMoney([.. moneyAbove, .. moneyInDitch]);
        chunk.Add(new SceneObject("sign", position: new(12, 0)) { CreatePicture(RoadSheet + "jump-sign", RoadsideOrder) });
        return chunk;
    }

    [Template(PathPrefix + "Bumps")]
    static SceneObject BuildBumps() => BuildChunk([new(0, 0), .. GetWavePoints(2, 7, 0.35f), .. GetWavePoints(8, 13, 0.35f), .. GetWavePoints(14, 19, 0.35f), new(22, 0)], enemyX: null, "", ("fern", 20.5f, 0)).WithBuriedObjects(("worm", 10, -3.2f));

    /// <summary>Creates two humps, the second one higher.</summary>
    [Template(PathPrefix + "Humps")]
    static SceneObject BuildHumps() => BuildChunk([new(0, 0), .. GetWavePoints(8, 27, 2.4f), .. GetWavePoints(32, 55, 3.6f), new(60, 0)], enemyX: null, "", ("stump", 5, 0), ("tree", 43.5f, 3.5f)).WithBuriedObjects(("bear", 29, -5));

    [Template(PathPrefix + "Table")]
    static SceneObject BuildTable() => BuildChunk([new(0, 0), .. GetWavePoints(5, 29, 3).Take(13), .. GetWavePoints(21, 45, 3).Skip(12), new(50, 0)], enemyX: null, "", ("pillar", 20, 2.9f), ("pillar", 30, 2.9f)).WithBuriedObjects(("chest", 42, -4));

    [Template(PathPrefix + "Mountain")]
    static SceneObject BuildMountain() => BuildChunk([new(0, 0), .. GetWavePoints(2, 40, 4.6f), new(42, 0)], enemyX: null, "", ("stump", 21, 4.5f)).WithBuriedObjects(("bones", 11, -2.5f), ("worm", 30, -1.5f));

    /// <summary>Creates a pile of logs that vehicles can push aside.</summary>
    [Template(PathPrefix + "Logs")]
    static SceneObject BuildLogs()
    {
        SceneObject chunk = BuildChunk([new(0, 0), new(32, 0)], enemyX: 8, "Brawler", ("tree", 14, 0), ("fern", 28, 0)).WithBuriedObjects(("bear", 8, -4.6f), ("roots", 14, -0.5f), ("chest", 24, -4.2f)).WithMoney(new(22.45f, 2.6f), new(28, 1));
        foreach (Vector2 at in new Vector2[] { new(22, 0.45f), new(22.9f, 0.45f), new(22.45f, 1.2f) })
            chunk.Add(new SceneObject("log", position: at) { new Body { Mass = 0.5f }, new Collider(Shape.Circle(0.44f)), CreatePicture(RoadSheet + "log", 20) });
        return chunk;
    }

    /// <summary>Creates a plank bridge across a gorge.</summary>
    [Template(PathPrefix + "Bridge")]
    static SceneObject BuildBridge() => BuildGorge(15, 31, 38, enemyX: 10, ("tree", 5, 0), ("fern", 34, 0)).WithBuriedObjects(("nest", 8, -4.6f), ("worm", 35, -3.4f)).WithMoney(new(19, 1), new(27, 1));

    /// <summary>Creates a bridge almost as long as the whole chunk.</summary>
    [Template(PathPrefix + "LongBridge")]
    static SceneObject BuildLongBridge() => BuildGorge(5, 45, 50, enemyX: null, ("fern", 2.5f, 0));

    /// <summary>Creates a short climb followed by a long descent.</summary>
    [Template(PathPrefix + "Slope")]
    static SceneObject BuildSlope() => BuildChunk([.. GetWavePoints(0, 36, 5).Take(19), .. GetWavePoints(-24, 60, 5).Skip(43), new(62, 0)], enemyX: null, "", ("fern", 2, 0), ("tree", 39, 2.4f)).WithBuriedObjects(("bear", 22, -2.6f), ("bones", 44, -4));

    static SceneObject BuildGorge(float begin, float end, float length, float? enemyX, params (string Picture, float X, float Y)[] plants)
    {
        const float thickness = 0.24f;
        SceneObject chunk = BuildChunk([new(0, 0), new(begin, 0), new(begin + 0.8f, -9), new(end - 0.8f, -9), new(end, 0), new(length, 0)], enemyX, "Bandit", plants);
        var bridge = new SceneObject("bridge", layer: "ground") { new Collider(Shape.Box(end - begin, thickness, new((begin + end) / 2, -thickness / 2))) };
        for (float x = begin + 0.5f; x < end; x++)
            bridge.Add(new SceneObject("plank", position: new(x, -thickness / 2)) { CreatePicture(RoadSheet + "plank", -30) });
        for (float x = begin + 1; x < end; x += 2)
            bridge.Add(new SceneObject("rail", position: new(x, 0)) { CreatePicture(RoadSheet + "bridge-rail", -50) });
        chunk.Add(bridge);
        return chunk;
    }

    /// <summary>Creates the end of the road, with a slope that slows down vehicles past the goal.</summary>
    [Template(PathPrefix + "Goal")]
    static SceneObject BuildGoal()
    {
        SceneObject chunk = BuildChunk([new(0, 0), new(40, 0), new(52, 2), new(62, 7), new(68, 14), new(70, 24), new(95, 24)], enemyX: null, "", ("tree", 6, 0), ("tree", 33, 0)).WithBuriedObjects(("beast", 18, -5.4f), ("bones", 5, -3.8f), ("chest", 44, -3.6f));
        chunk.Add(new SceneObject("arch", position: new(18, 0), layer: "zone") { new GoalArch(), new Collider(Shape.Box(1, GoalZoneHeight, new(0, GoalZoneHeight / 2))) { IsTrigger = true }, CreatePicture(RoadSheet + "arch", RoadsideOrder) });
        return chunk;
    }

    /// <summary>Creates a piece of road that starts at (0, 0), with the ground below it, plants and possibly an enemy.</summary>
    static SceneObject BuildChunk(Vector2[] road, float? enemyX, string enemyKind, params (string Picture, float X, float Y)[] plants)
    {
        SceneObject ground = TerrainTemplates.BuildGround("Worlds/terrain-jungle");
        var terrain = ground.Get<Terrain2D>()!;
        (terrain.IsPiece, terrain.Points) = (true, [.. road, new(road[^1].X, -Depth), new(0, -Depth)]);
        var chunk = new MapChunk { Left = new("left"), Right = new("right", position: road[^1]), LeftViewBuffer = 4, RightViewBuffer = 4 };
        var root = new SceneObject("chunk") { chunk, chunk.Left, chunk.Right, ground };
        foreach ((string plant, float x, float y) in plants)
            root.Add(new SceneObject(plant, position: new(x, y)) { CreatePicture(PlantSheet + plant, RoadsideOrder), new DaylightTint() });
        if (enemyX is { } at)
        {
            SceneObject figure = RoleTemplates.BuildEnemy(Assets.Get<EnemyKind>("Stick/Enemies/" + enemyKind)!);
            figure.LocalPosition = new(at, HipHeight);
            chunk.Enemies = [figure.Get<SEnemy>()!];
            chunk.Enemies[0].Faces = SOrientation.left;
            root.Add(figure);
        }
        return root;
    }

    /// <summary>Adds sprites of objects buried in the ground, e.g. bones or a treasure chest.</summary>
    static SceneObject WithBuriedObjects(this SceneObject chunk, params (string Picture, float X, float Y)[] buriedObjects)
    {
        foreach ((string buriedObject, float x, float y) in buriedObjects)
            chunk.Add(new SceneObject(buriedObject, position: new(x, y)) { CreatePicture(EarthSheet + buriedObject, UndergroundOrder) });
        return chunk;
    }

    static SceneObject WithMoney(this SceneObject chunk, params Vector2[] positions)
    {
        chunk.Get<MapChunk>()!.MoneyPositions = positions;
        return chunk;
    }

    /// <summary>Returns points along a smooth hill, or a dip if the height is negative.</summary>
    static IEnumerable<Vector2> GetWavePoints(float from, float to, float height)
    {
        for (float x = from; x <= to; x += WaveStep)
            yield return new(x, height * (1 - MathF.Cos((x - from) / (to - from) * MathF.Tau)) / 2);
    }
}
