using System.Diagnostics;
using Dapper;
using Engine;
using Microsoft.Data.Sqlite;
using Mirevale.Maps.Storage;
using Mirevale.Online;
using Mirevale.Tests.Helpers;

namespace Bench;

/// <summary>Repeatedly kills the game and its server while maps are published, downloaded and imported. Each map must be either intact or missing, and the server must have all files of the maps it lists.</summary>
class MapTransferCrashBenchmark : IBenchmark
{
    const int Rounds = 100, MaxObjects = 3000;
    const string CountKey = "Count";   // where each map stores how many objects it should have

    public string Budget => "each map is intact or missing";

    public void Run()
    {
        if (BenchmarkGame.GetDataFolder() is { } data)
        {
            TransferMapsForever(data);
            return;
        }
        string folder = Directory.CreateTempSubdirectory("mapkills").FullName;
        var random = new Random(1);
        var results = new SortedDictionary<string, int>();
        int mapsOnServer = 0;
        for (int round = 0; round <= Rounds; round++)
        {
            using var server = new BenchmarkServer(Path.Combine(folder, "Server"));
            mapsOnServer = CheckServerMaps(server, folder);
            using Process game = server.StartGame(this, Path.Combine(folder, "Game"));
            string? line;
            while ((line = game.StandardOutput.ReadLine()) != "ready")
                if (line == null)
                    throw new InvalidDataException($"Round {round}: the game has exited. See {folder}");
            game.WaitForExit(random.Next(1500));
            bool killsServerFirst = random.Next(2) == 0;
            if (killsServerFirst)
                server.Kill();
            game.WaitForExit(random.Next(100));
            game.Kill();
            while ((line = game.StandardOutput.ReadLine()) != null)
                results[line] = results.GetValueOrDefault(line) + 1;
        }
        Console.WriteLine($"{Rounds} kills; {string.Join(", ", results.Select(static result => $"{result.Value} maps {result.Key}"))}; {mapsOnServer} maps on the server");
        Directory.Delete(folder, recursive: true);
    }

    /// <summary>Checks the files of all maps on the server and returns how many there are. Backdates the maps, so they don't count towards the daily limit.</summary>
    static int CheckServerMaps(BenchmarkServer server, string folder)
    {
        using SqliteConnection db = server.OpenDatabase();
        List<(int, string, int, bool)> maps = [.. db.Query<(int, string, int, bool)>("SELECT id, file, pictures, icon FROM maps")];
        foreach ((int id, string file, int pictures, bool hasIcon) in maps)
        {
            Dictionary<string, byte[]> files = MapPackage.Unpack(File.ReadAllBytes(Path.Combine(server.GetMapFolder(id), "Map.zip")));
            if ($"{MapPackage.ReadMeta(files).FileId}" != file || Directory.GetFiles(server.GetMapFolder(id), "*.jpg").Length != pictures + (hasIcon ? 1 : 0))
                throw new InvalidDataException($"The server's map {id} is damaged. See {folder}");
        }
        db.Execute("UPDATE maps SET created = 0");
        return maps.Count;
    }

    static void TransferMapsForever(string data)
    {
        using Play play = GameSetup.StartOnline(data);
        play.AllowError("");   // the server may be killed before the game
        foreach (MapController map in MapManager.inst.MapControllers)
        {
            Task loading = map.LoadAll();
            play.Until(() => loading.IsCompletedSuccessfully);
            TagCompound content = map.Model.Content;
            if (map.Content.HasUnreadData || content.HasKey(CountKey) && content.GetInt(CountKey) != content.GetList("Objects")!.Count)
                throw new InvalidDataException($"Map {map.Model.FileId} is damaged.");
        }
        play.Until(static () => Network.ApiClient!.IsFullAccount, within: 60);
        Console.WriteLine("ready");
        var random = new Random(Environment.ProcessId);
        while (true)
        {
            List<MapController> maps = MapManager.inst.MapControllers;
            if (maps.Count > 10)
                MapManager.inst.RemoveMap(maps[random.Next(maps.Count)].Model.FileId);
            if (random.Next(3) switch { 0 => Publish(), 1 => Download(), _ => Import() } is { } result)
                Console.WriteLine(result);
        }

        string? Publish() => GetResult(MapManager.inst.PublishMap(CreateMap(), new())).Value?.Type == PublishMapResponse.Outcome.Success ? "published" : null;

        string? Download()
        {
            List<MapDto> maps = GetResult(Network.ApiClient!.ListMaps(new() { RankingPreset = MapRankingType.Recent, Page = random.Next(3) })).Value?.Maps ?? [];
            return maps.Count > 0 && GetResult(MapManager.inst.DownloadOnlineMap(maps[random.Next(maps.Count)])) != null ? "downloaded" : null;
        }

        string Import()
        {
            GetResult(MapManager.inst.ImportFromBytes(MapPackage.Pack(CreateMap().ToFiles()), MapManager.MapStorageLocation.Main));
            return "imported";
        }

        MapController CreateMap()
        {
            MapController map = GetResult(MapManager.inst.CreateNewMap());
            int count = random.Next(MaxObjects);
            map.Model.Content.SetInt(CountKey, count);
            map.Model.Content.SetTag("Objects", TagsBenchmark.CreateObjects(count));
            map.MarkAllDirty();
            return map;
        }

        T GetResult<T>(Task<T> task) => play.WaitForResult(task, within: 60);
    }
}
