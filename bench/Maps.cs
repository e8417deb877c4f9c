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

/// <summary>Player-made maps from their file to the first frame in which one can play, and what they cost at rest.</summary>
class Maps : IBench
{
    const int Size = 2000, Enemies = 20, Blocks = 70_000, Runs = 5, Frames = 300;

    internal static readonly MapObjectType[] Things = [MapObjectType.Ground_0, MapObjectType.Block, MapObjectType.Beam, MapObjectType.Box, MapObjectType.Bush, MapObjectType.CardboardBox, MapObjectType.Triangle_0];

    public string Budget => $"{Size} objects, {Enemies} of them enemies, 0.3 s more than none, and at rest 0.05 ms and 0 bytes a frame; an edit of them 50 ms; {Blocks} blocks 5 s and 500 MB";

    public void Run()
    {
        OpenInWindow();
        using Play play = Repository.StartGame();
        play.Until(() => Game.gameMode is { IsRunning: true });
        Guid empty = Save(play, 0, static _ => default), large = Save(play, Size, static i => i < Enemies ? MapObjectType.Stick : Things[i % Things.Length]), huge = Save(play, Blocks, static _ => MapObjectType.Block);
        for (int i = 0; i < Runs; i++)
            Console.WriteLine($"playable after {Open(play, empty):0.00} s without objects, after {Open(play, large):0.00} s with {Size}");
        Open(play, empty);
        Rest(play, "at rest without objects");
        Open(play, large);
        Rest(play, $"with {Size}");
        Edit(play, large);
        double before = Memory();
        Console.WriteLine($"playable after {Open(play, huge):0.00} s with {Blocks} blocks, {Memory() - before:0} MB more");
    }

    /// <summary>There a large one is made in pieces, with pictures between.</summary>
    static void OpenInWindow()
    {
        using var host = new LiveHost { IsLive = false };
        using Play play = Repository.StartIn(host);
        play.Until(() => Game.gameMode is { IsRunning: true });
        Guid large = Save(play, Size, static i => i < Enemies ? MapObjectType.Stick : Things[i % Things.Length]);
        for (int i = 0; i < 2 * Runs; i++)
        {
            host.IsLive = i % 2 == 0;
            Console.WriteLine($"{Size} objects {(host.IsLive ? "as in a window" : "all at once")}: {Open(play, large):0.00} s");
        }
    }

    static void Rest(Play play, string what)
    {
        play.Wait(10);
        HookWatch.Begin();
        play.Frames(Frames);
        HookWatch.Print(what);
    }

    static void Edit(Play play, Guid id)
    {
        Game.LoadMapEditor(new() { MapId = id }).Forget();
        play.Until(static () => Game.IsMapEditor && Game.gameMode is { IsRunning: true });
        Map map = Map.inst!;
        map.SelectObjects(map.Objects);
        Measure.Print($"an edit of {Size}: in front", 20, () => Edit(map, static o => o.SortingOrder?.Value = o.SortingOrder.Value + 1));
        Measure.Print("flipped", 20, () => Edit(map, static o => o.IsFlipped.Value = !o.IsFlipped.Value));
    }

    static void Edit(Map map, Action<MapObject> change)
    {
        using (map.Commands!.BeginEdit())
            foreach (MapObject o in map.Selected.List)
                change(o);
    }

    /// <summary>In a grid, with a run-up before it.</summary>
    internal static Guid Save(Play play, int count, Func<int, MapObjectType> kindOf)
    {
        var objects = new TagList(TagType.Compound);
        objects.Add(Put(MapObjectType.RunStage, default));
        for (int i = 0; i < count; i++)
            objects.Add(Put(kindOf(i), new(20 + 4 * (i % 200), 4 * (i / 200))));
        MapController map = play.Result(MapManager.inst.CreateNewMap());
        map.Content.Value.SetTag("Objects", objects);
        map.Content.SetDirty(true);
        play.Wait(map.SaveDirty());
        return map.Model.FileId;
    }

    static TagCompound Put(MapObjectType kind, Vector2 at)
    {
        var compound = new TagCompound();
        compound.SetInt("Type", (int)kind);
        compound.SetUUID("UUID", UUID.New());
        compound.SetTag("Pos", new TagVector2(at.X, at.Y));
        return compound;
    }

    /// <summary>Gives the seconds of work.</summary>
    static double Open(Play play, Guid id)
    {
        long start = Stopwatch.GetTimestamp();
        Task opening = Game.LoadAndPlayCustomMap(new() { FileId = id });
        play.Until(() => opening.IsCompleted && GameSystem.IsCustomMap && Game.gameMode is { IsRunning: true }, within: 60);
        return Stopwatch.GetElapsedTime(start).TotalSeconds;
    }

    static double Memory() => GC.GetTotalMemory(forceFullCollection: true) / 1e6;
}
