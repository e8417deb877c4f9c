using System.Diagnostics;
using Engine;
using Mirevale.Maps.Storage;
using Mirevale.Tests.Helpers;

namespace Bench;

/// <summary>Ends the game by force, again and again, while it saves, takes in and removes maps. The next start must find each map as it was last reported, or newer.</summary>
class Kills : IBench
{
    const int Rounds = 100;

    public string Budget => "no map lost or damaged";

    public void Run()
    {
        if (GameBeside.FindData() is { } data)
        {
            SaveForEver(data);
            return;
        }
        string folder = Directory.CreateTempSubdirectory("kills").FullName;
        var dice = new Random(1);
        var maps = new Dictionary<string, int>();
        int saves = 0;
        for (int round = 0; round <= Rounds; round++)
        {
            using Process game = GameBeside.Start(this, folder);
            var found = new Dictionary<string, int>();
            while (game.StandardOutput.ReadLine() is { } line && line != "ready")
                Note(line, found);
            foreach ((string id, int version) in maps)
                if (!found.TryGetValue(id, out int now) || now < version)
                    throw new InvalidDataException($"Round {round}: map {id} had version {version}, and now {now}. See {folder}");
            maps = found;
            game.WaitForExit(dice.Next(500));
            game.Kill();
            while (game.StandardOutput.ReadLine() is { } line)
                saves += Note(line, maps);
            game.WaitForExit();
        }
        Console.WriteLine($"{Rounds} kills during {saves} changes, {maps.Count} maps");
        Directory.Delete(folder, recursive: true);
    }

    /// <summary>A half-written line says nothing.</summary>
    static int Note(string line, Dictionary<string, int> maps)
    {
        switch (line.Split(' '))
        {
            case ["has", var id, var version, "."]: maps[id] = int.Parse(version); return 1;
            case ["removes", var id, "."]: maps.Remove(id); return 1;
            default: return 0;
        }
    }

    static void SaveForEver(string data)
    {
        using Play play = Repository.StartGame(new() { Data = data });
        foreach (MapController map in MapManager.inst.MapControllers)
        {
            play.Wait(map.LoadAll());
            Tell(map);
        }
        Console.WriteLine("ready");
        var dice = new Random(Environment.ProcessId);
        while (true)
        {
            List<MapController> maps = MapManager.inst.MapControllers;
            if (maps.Count < 10)
            {
                Tell(play.Result(MapManager.inst.CreateNewMap()));
                continue;
            }
            MapController map = maps[dice.Next(maps.Count)];
            Change(map);
            switch (dice.Next(5))
            {
                case 0:
                    Console.WriteLine($"removes {map.Model.FileId} .");
                    MapManager.inst.RemoveMap(map.Model.FileId);
                    break;
                case 1 or 2:
                    Tell(play.Result(MapManager.inst.ImportFromBytes(MapPackage.Pack(map.ToFiles()), MapManager.MapStorageLocation.Main)));
                    break;
                default:
                    map.MarkAllDirty();
                    play.Wait(map.SaveDirty());
                    Tell(map);
                    break;
            }
        }
    }

    /// <summary>As many objects as its version says.</summary>
    static void Change(MapController map)
    {
        int version = map.Model.Content.GetInt("Version") + 1;
        map.Model.Content.SetInt("Version", version);
        map.Model.Content.SetTag("Objects", Tags.Objects(version * 10));
    }

    static void Tell(MapController map)
    {
        int version = map.Model.Content.GetInt("Version");
        if (map.Content.HasUnreadData || (map.Model.Content.GetList("Objects")?.Count ?? 0) != version * 10)
            throw new InvalidDataException($"Map {map.Model.FileId} is damaged.");
        Console.WriteLine($"has {map.Model.FileId} {version} .");
    }
}
