using System.Diagnostics;
using Dapper;
using Engine;
using Microsoft.Data.Sqlite;
using Mirevale.Maps.Storage;
using Mirevale.Online;
using Mirevale.Tests.Helpers;

namespace Bench;

/// <summary>Ends the game and its server by force, again and again, while maps are published, downloaded and imported. Each must be whole or not there, and the server must have the files of all that it lists.</summary>
class MapKills : IBench
{
    const int Rounds = 100, MostObjects = 3000;

    /// <summary>In a map, how many objects belong to it.</summary>
    const string Count = "Count";

    public string Budget => "each map whole or not there";

    public void Run()
    {
        if (GameBeside.FindData() is { } data)
        {
            PassMapsOnForEver(data);
            return;
        }
        string folder = Directory.CreateTempSubdirectory("mapkills").FullName;
        var dice = new Random(1);
        var deeds = new SortedDictionary<string, int>();
        int listed = 0;
        for (int round = 0; round <= Rounds; round++)
        {
            using var server = new ServerBeside(Path.Combine(folder, "Server"));
            listed = Check(server, folder);
            using Process game = server.StartGame(this, Path.Combine(folder, "Game"));
            string? line;
            while ((line = game.StandardOutput.ReadLine()) != "ready")
                if (line == null)
                    throw new InvalidDataException($"Round {round}: the game has ended. See {folder}");
            game.WaitForExit(dice.Next(1500));
            bool isServerFirst = dice.Next(2) == 0;
            if (isServerFirst)
                server.Kill();
            game.WaitForExit(dice.Next(100));
            game.Kill();
            while ((line = game.StandardOutput.ReadLine()) != null)
                deeds[line] = deeds.GetValueOrDefault(line) + 1;
        }
        Console.WriteLine($"{Rounds} kills; {string.Join(", ", deeds.Select(static deed => $"{deed.Value} maps {deed.Key}"))}; the server lists {listed}");
        Directory.Delete(folder, recursive: true);
    }

    /// <summary>Gives how many maps the server lists. They count as old from now on, or the day would soon be full.</summary>
    static int Check(ServerBeside server, string folder)
    {
        using SqliteConnection db = server.OpenDatabase();
        List<(int, string, int, bool)> maps = [.. db.Query<(int, string, int, bool)>("SELECT id, file, pictures, icon FROM maps")];
        foreach ((int id, string file, int pictures, bool hasIcon) in maps)
        {
            Dictionary<string, byte[]> files = MapPackage.Unpack(File.ReadAllBytes(Path.Combine(server.FolderOf(id), "Map.zip")));
            if ($"{MapPackage.ReadMeta(files).FileId}" != file || Directory.GetFiles(server.FolderOf(id), "*.jpg").Length != pictures + (hasIcon ? 1 : 0))
                throw new InvalidDataException($"The server's map {id} is damaged. See {folder}");
        }
        db.Execute("UPDATE maps SET created = 0");
        return maps.Count;
    }

    static void PassMapsOnForEver(string data)
    {
        using Play play = Repository.StartOnline(data);
        play.AllowError("");   // the server may end first
        foreach (MapController map in MapManager.inst.MapControllers)
        {
            Task loading = map.LoadAll();
            play.Until(() => loading.IsCompletedSuccessfully);
            TagCompound content = map.Model.Content;
            if (map.Content.HasUnreadData || content.HasKey(Count) && content.GetInt(Count) != content.GetList("Objects")!.Count)
                throw new InvalidDataException($"Map {map.Model.FileId} is damaged.");
        }
        play.Until(static () => Network.ApiClient!.IsFullAccount, within: 60);
        Console.WriteLine("ready");
        var dice = new Random(Environment.ProcessId);
        while (true)
        {
            List<MapController> maps = MapManager.inst.MapControllers;
            if (maps.Count > 10)
                MapManager.inst.RemoveMap(maps[dice.Next(maps.Count)].Model.FileId);
            if (dice.Next(3) switch { 0 => Publish(), 1 => Download(), _ => Import() } is { } deed)
                Console.WriteLine(deed);
        }

        string? Publish() => Finish(MapManager.inst.PublishMap(Build(), new())).Value?.Type == PublishMapResponse.Outcome.Success ? "published" : null;

        string? Download()
        {
            List<MapDto> maps = Finish(Network.ApiClient!.ListMaps(new() { RankingPreset = MapRankingType.Recent, Page = dice.Next(3) })).Value?.Maps ?? [];
            return maps.Count > 0 && Finish(MapManager.inst.DownloadOnlineMap(maps[dice.Next(maps.Count)])) != null ? "downloaded" : null;
        }

        string Import()
        {
            Finish(MapManager.inst.ImportFromBytes(MapPackage.Pack(Build().ToFiles()), MapManager.MapStorageLocation.Main));
            return "imported";
        }

        MapController Build()
        {
            MapController map = Finish(MapManager.inst.CreateNewMap());
            int count = dice.Next(MostObjects);
            map.Model.Content.SetInt(Count, count);
            map.Model.Content.SetTag("Objects", Tags.Objects(count));
            map.MarkAllDirty();
            return map;
        }

        T Finish<T>(Task<T> work) => play.Result(work, within: 60);
    }
}
