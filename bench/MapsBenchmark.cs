using System.Diagnostics;
using System.Numerics;
using Engine;
using Mirevale.Core;
using Mirevale.Gameplay;
using Mirevale.Maps;
using Mirevale.Maps.Objects;
using Mirevale.Maps.Storage;
using Mirevale.Tests.Helpers;
using TagList = Tolvar.Shared.TagList;

namespace Bench;

/// <summary>Measures how long player-made maps take to load, and their frames at rest.</summary>
class MapsBenchmark : IBenchmark
{
    const int LargeMapSize = 2000, EnemyCount = 20, BlockCount = 70_000, Runs = 5, FrameCount = 300;

    internal static readonly MapObjectType[] ObjectTypes = [MapObjectType.Ground_0, MapObjectType.Block, MapObjectType.Beam, MapObjectType.Box, MapObjectType.Bush, MapObjectType.CardboardBox, MapObjectType.Triangle_0];

    public string Budget => $"{LargeMapSize} objects, {EnemyCount} of them enemies, add 0.3 s to the loading time, and 0.05 ms and 0 bytes to idle frames; 50 ms to edit them all; {BlockCount} blocks load within 5 s and use 500 MB";

    public void Run()
    {
        MeasureRealTimeLoading();
        using Play play = GameSetup.StartGame();
        play.Until(() => Game.gameMode is { IsRunning: true });
        Guid empty = SaveMap(play, 0, static _ => default), large = SaveMap(play, LargeMapSize, static i => i < EnemyCount ? MapObjectType.Stick : ObjectTypes[i % ObjectTypes.Length]), huge = SaveMap(play, BlockCount, static _ => MapObjectType.Block);
        for (int i = 0; i < Runs; i++)
            Console.WriteLine($"playable after {OpenMap(play, empty):0.00} s without objects, {OpenMap(play, large):0.00} s with {LargeMapSize}");
        OpenMap(play, empty);
        MeasureAtRest(play, "idle without objects");
        OpenMap(play, large);
        MeasureAtRest(play, $"idle with {LargeMapSize} objects");
        MeasureEdit(play, large);
        double memoryBefore = GetUsedMegabytes();
        Console.WriteLine($"playable after {OpenMap(play, huge):0.00} s with {BlockCount} blocks, {GetUsedMegabytes() - memoryBefore:0} MB more");
    }

    /// <summary>Compares building a large map over several frames, as in a window, with building it in a single one.</summary>
    static void MeasureRealTimeLoading()
    {
        using var host = new RealTimeHost { IsRealTime = false };
        using Play play = GameSetup.StartWithHost(host);
        play.Until(() => Game.gameMode is { IsRunning: true });
        Guid large = SaveMap(play, LargeMapSize, static i => i < EnemyCount ? MapObjectType.Stick : ObjectTypes[i % ObjectTypes.Length]);
        for (int i = 0; i < 2 * Runs; i++)
        {
            host.IsRealTime = i % 2 == 0;
            Console.WriteLine($"{LargeMapSize} objects {(host.IsRealTime ? "over several frames" : "in a single frame")}: {OpenMap(play, large):0.00} s");
        }
    }

    static void MeasureAtRest(Play play, string label)
    {
        play.Wait(10);
        HookProfiler.Start();
        play.Frames(FrameCount);
        HookProfiler.Print(label);
    }

    static void MeasureEdit(Play play, Guid id)
    {
        Game.LoadMapEditor(new() { MapId = id }).Forget();
        play.Until(static () => Game.IsMapEditor && Game.gameMode is { IsRunning: true });
        Map map = Map.inst!;
        map.SelectObjects(map.Objects);
        Measurement.Print($"moving {LargeMapSize} objects to the front", 20, () => MeasureEdit(map, static mapObject => mapObject.SortingOrder?.Value = mapObject.SortingOrder.Value + 1));
        Measurement.Print("flipping them", 20, () => MeasureEdit(map, static mapObject => mapObject.IsFlipped.Value = !mapObject.IsFlipped.Value));
    }

    static void MeasureEdit(Map map, Action<MapObject> change)
    {
        using (map.Commands!.BeginEdit())
            foreach (MapObject mapObject in map.Selected.List)
                change(mapObject);
    }

    /// <summary>Saves a map with a run stage and a grid of objects. Returns its ID.</summary>
    internal static Guid SaveMap(Play play, int count, Func<int, MapObjectType> getType)
    {
        var objects = new TagList(TagType.Compound);
        objects.Add(CreateObject(MapObjectType.RunStage, default));
        for (int i = 0; i < count; i++)
            objects.Add(CreateObject(getType(i), new(20 + 4 * (i % 200), 4 * (i / 200))));
        MapController map = play.WaitForResult(MapManager.inst.CreateNewMap());
        map.Content.Value.SetTag("Objects", objects);
        map.Content.SetDirty(true);
        play.Wait(map.SaveDirty());
        return map.Model.FileId;
    }

    static TagCompound CreateObject(MapObjectType type, Vector2 position)
    {
        var compound = new TagCompound();
        compound.SetInt("Type", (int)type);
        compound.SetUUID("UUID", UUID.New());
        compound.SetTag("Pos", new TagVector2(position.X, position.Y));
        return compound;
    }

    /// <summary>Opens a map and returns how long it took, in seconds.</summary>
    static double OpenMap(Play play, Guid id)
    {
        long start = Stopwatch.GetTimestamp();
        Task opening = Game.LoadAndPlayCustomMap(new() { FileId = id });
        play.Until(() => opening.IsCompleted && GameSystem.IsCustomMap && Game.gameMode is { IsRunning: true }, within: 60);
        return Stopwatch.GetElapsedTime(start).TotalSeconds;
    }

    static double GetUsedMegabytes() => GC.GetTotalMemory(forceFullCollection: true) / 1e6;
}
