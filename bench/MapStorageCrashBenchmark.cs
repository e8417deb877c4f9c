using System.Diagnostics;
using Engine;
using Mirevale.Maps.Storage;
using Mirevale.Tests.Helpers;

namespace Bench;

/// <summary>Repeatedly kills the game while it saves, imports and removes maps. At the next start, each map must be as it was last reported, or newer.</summary>
class MapStorageCrashBenchmark : IBenchmark
{
    const int Rounds = 100;

    public string Budget => "no map lost or damaged";

    public void Run()
    {
        if (BenchmarkGame.GetDataFolder() is { } data)
        {
            ChangeForever(data);
            return;
        }
        string folder = Directory.CreateTempSubdirectory("kills").FullName;
        var random = new Random(1);
        var maps = new Dictionary<string, int>();
        int changeCount = 0;
        for (int round = 0; round <= Rounds; round++)
        {
            using Process game = BenchmarkGame.Start(this, folder);
            var found = new Dictionary<string, int>();
            while (game.StandardOutput.ReadLine() is { } line && line != "ready")
                ParseReport(line, found);
            foreach ((string id, int version) in maps)
                if (!found.TryGetValue(id, out int foundVersion) || foundVersion < version)
                    throw new InvalidDataException($"Round {round}: map {id} had version {version}, and now {foundVersion}. See {folder}");
            maps = found;
            game.WaitForExit(random.Next(500));
            game.Kill();
            while (game.StandardOutput.ReadLine() is { } line)
                changeCount += ParseReport(line, maps);
            game.WaitForExit();
        }
        Console.WriteLine($"{Rounds} kills during {changeCount} changes, {maps.Count} maps");
        Directory.Delete(folder, recursive: true);
    }

    /// <summary>Updates the map versions from a line of the game's output. Returns 1, or 0 if the line was cut off when the game was killed.</summary>
    static int ParseReport(string line, Dictionary<string, int> maps)
    {
        switch (line.Split(' '))
        {
            case ["has", var id, var version, "."]: maps[id] = int.Parse(version); return 1;
            case ["removes", var id, "."]: maps.Remove(id); return 1;
            default: return 0;
        }
    }

    static void ChangeForever(string data)
    {
        using Play play = GameSetup.StartGame(new() { DataFolder = data });
        foreach (MapController map in MapManager.inst.MapControllers)
        {
            play.Wait(map.LoadAll());
            Report(map);
        }
        Console.WriteLine("ready");
        var random = new Random(Environment.ProcessId);
        while (true)
        {
            List<MapController> maps = MapManager.inst.MapControllers;
            if (maps.Count < 10)
            {
                Report(play.WaitForResult(MapManager.inst.CreateNewMap()));
                continue;
            }
            MapController map = maps[random.Next(maps.Count)];
            ChangeContent(map);
            switch (random.Next(5))
            {
                case 0:
                    Console.WriteLine($"removes {map.Model.FileId} .");
                    MapManager.inst.RemoveMap(map.Model.FileId);
                    break;
                case 1 or 2:
                    Report(play.WaitForResult(MapManager.inst.ImportFromBytes(MapPackage.Pack(map.ToFiles()), MapManager.MapStorageLocation.Main)));
                    break;
                default:
                    map.MarkAllDirty();
                    play.Wait(map.SaveDirty());
                    Report(map);
                    break;
            }
        }
    }

    /// <summary>Increases the map's version, and fills the map with ten objects per version.</summary>
    static void ChangeContent(MapController map)
    {
        int version = map.Model.Content.GetInt("Version") + 1;
        map.Model.Content.SetInt("Version", version);
        map.Model.Content.SetTag("Objects", TagsBenchmark.CreateObjects(version * 10));
    }

    static void Report(MapController map)
    {
        int version = map.Model.Content.GetInt("Version");
        if (map.Content.HasUnreadData || (map.Model.Content.GetList("Objects")?.Count ?? 0) != version * 10)
            throw new InvalidDataException($"Map {map.Model.FileId} is damaged.");
        Console.WriteLine($"has {map.Model.FileId} {version} .");
    }
}
