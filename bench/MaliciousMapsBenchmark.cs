using System.Diagnostics;
using System.Text;
using Dapper;
using Engine;
using Microsoft.Data.Sqlite;
using Mirevale.Gameplay;
using Mirevale.Maps.Storage;
using Mirevale.Ui.Screens;
using Mirevale.Ui.Screens.Dialogs;
using Mirevale.Workshop.MapPage;
using static Tolvar.Shared.MapFiles;
using TagList = Tolvar.Shared.TagList;

namespace Bench;

/// <summary>Plays malicious maps, each once from a file and once from a server that accepts anything.</summary>
class MaliciousMapsBenchmark : IBenchmark
{
    const int FirstMapId = 1000;   // the others count down, because the server continues above the highest

    static readonly Lazy<byte[]> HugePicture = new(static () =>
    {
        using var picture = new Texture(8192, 8192);
        return picture.EncodeJpeg();
    });

    static readonly Dictionary<string, Func<Dictionary<string, byte[]>>> MaliciousMaps = new()
    {
        ["a normal map"] = static () => CreateFiles(1, """{ "Type": 31, "Pos": "vec2(30,0)" }"""),
        ["3,000 barrels in one place"] = static () => CreateFiles(3000, """{ "Type": 8, "Pos": "vec2(30,2)" }"""),
        ["500 boxes in one place"] = static () => CreateFiles(500, """{ "Type": 5, "Pos": "vec2(30,2)" }"""),
        ["a pane of glass of 300 × 300 m"] = static () => CreateFiles(1, """{ "Type": 10, "Pos": "vec2(300,0)", "Scale": "vec2(1,100)", "Properties": [{ "Property": "'Thickness'", "Value": 300 }] }"""),
        ["20,000 cannons"] = static () => CreateFiles(20_000, """{ "Type": 3 }"""),
        ["100 ladders with 1,000 rungs"] = static () => CreateFiles(100, """{ "Type": 33, "Properties": [{ "Property": "'Length'", "Value": 1000 }] }"""),
        ["20,000 texts with 2,000 letters"] = static () => CreateFiles(20_000, $$"""{ "Type": 32, "Properties": [{ "Property": "'Text'", "Value": "'{{new string('a', 2000)}}'" }] }"""),
        ["pictures of 8192 × 8192 pixels"] = static () => CreateFilesWith([(Icon, HugePicture.Value), (GetScreenshotName(0), HugePicture.Value), (GetScreenshotName(1), HugePicture.Value), (GetScreenshotName(2), HugePicture.Value)]),
        ["110 MB of rules"] = static () => CreateFilesWith([(Config, Encoding.UTF8.GetBytes($$"""{ "AllowedStunts": ["{{new string('a', 110_000_000)}}"] }"""))]),
        ["two million empty objects"] = static () => CreateFilesWith([(MapFiles.Content, [0, 3, .. "nbt"u8, 2, 3, 7, .. "Objects"u8, 2, .. BitConverter.GetBytes(2_000_000), .. Enumerable.Repeat((byte)TagType.End, 2_000_001)])]),
    };

    public string Budget => "each map is played or rejected within 5 s; at most 1 GB of memory";

    public void Run()
    {
        if (BenchmarkGame.GetDataFolder() is { } data)
        {
            PlayMaps(data);
            return;
        }
        string folder = Directory.CreateTempSubdirectory("strangers").FullName;
        using (var server = new BenchmarkServer(folder))
        {
            foreach ((int i, string name) in MaliciousMaps.Keys.Index())
                AddMap(server, folder, FirstMapId - i, name);
            using Process game = server.StartGame(this, folder);
            game.PrintOutput();
        }
        Directory.Delete(folder, recursive: true);
    }

    static Dictionary<string, byte[]> CreateFilesWith(params ReadOnlySpan<(string Name, byte[] Bytes)> extraFiles)
    {
        Dictionary<string, byte[]> files = CreateFiles(1, """{ "Type": 31, "Pos": "vec2(30,0)" }""");
        foreach ((string name, byte[] bytes) in extraFiles)
            files[name] = bytes;
        return files;
    }

    static Dictionary<string, byte[]> CreateFiles(int count, string json)
    {
        var objects = new TagList(TagType.Compound);
        objects.Add(NbtJson.Parse("""{ "Type": 6 }"""));
        for (int i = 0; i < count; i++)
        {
            TagCompound compound = NbtJson.Parse(json);
            if (!compound.HasKey("Pos"))
                compound.SetTag("Pos", new TagVector2(30 + 4 * i, 0));
            objects.Add(compound);
        }
        var content = new TagCompound();
        content.SetTag("Objects", objects);
        return new() { [MapFiles.Content] = TagUtils.ToBytes(content, compress: false) };
    }

    /// <summary>Saves the map as a file, and adds it to the server.</summary>
    static void AddMap(BenchmarkServer server, string folder, int map, string name)
    {
        Dictionary<string, byte[]> files = MaliciousMaps[name]();
        File.WriteAllBytes(Path.Combine(folder, $"{map}.zip"), Pack(Guid.NewGuid()));
        var file = Guid.NewGuid();
        Directory.CreateDirectory(server.GetMapFolder(map));
        File.WriteAllBytes(Path.Combine(server.GetMapFolder(map), "Map.zip"), Pack(file));
        if (files.TryGetValue(Icon, out byte[]? icon))
            File.WriteAllBytes(Path.Combine(server.GetMapFolder(map), Icon), icon);
        using SqliteConnection db = server.OpenDatabase();
        db.Execute("""
            INSERT INTO maps (id, file, creator, created, name, description, words, tags, size, pictures, icon, price) VALUES (@map, @file, 1, 0, @name, @long, '', '[]', 1000, 0, @hasIcon, 0)
            """, new { map, file = $"{file}", name, @long = new string('\n', 100_000), hasIcon = icon != null });

        byte[] Pack(Guid id) => MapPackage.Pack([.. files, new(Meta, Write(new MetaModel { FileId = id, Name = name }))]);
    }

    static void PlayMaps(string data)
    {
        using Play play = RealTimeHost.Start(allowed: "");
        foreach ((int i, string name) in MaliciousMaps.Keys.Index())
            foreach (bool isFile in (bool[])[true, false])
            {
                int before = MapManager.inst.MapControllers.Count;
                long start = Stopwatch.GetTimestamp();
                RequestMap(FirstMapId - i, isFile ? data : null);
                RunUntil(() => Scenes.First<MessageScreen>() != null || !isFile && MapManager.inst.MapControllers.Count > before, seconds: 30);
                double responseTime = Stopwatch.GetElapsedTime(start).TotalSeconds;
                Scenes.First<MessageScreen>()?.Hide();
                ScreenManager.inst.HideAll();
                RunUntil(static () => Scenes.First<MessageScreen>() == null && Scenes.First<PublishedMapScreen>() == null, seconds: 30);
                string outcome = MapManager.inst.MapControllers.Count == before ? "rejected" : PlayMap(MapManager.inst.MapControllers[^1]);
                using var process = Process.GetCurrentProcess();
                Console.WriteLine($"{name}, {(isFile ? "as a file" : "from a server")}: {responseTime:0.0} s, {outcome}; peak memory {process.PeakWorkingSet64 / 1e6:0} MB");
            }
        Console.WriteLine($"the first map again: {PlayMap(MapManager.inst.MapControllers[0])}");
    }

    /// <param name="folder">The folder with the map's file, or null to download the map from the server.</param>
    static void RequestMap(int map, string? folder)
    {
        if (folder != null)
        {
            App.OpenRequests.Add(Path.Combine(folder, $"{map}.zip"));
            return;
        }
        MapManager.inst.TryFetchAndOpenOnlineMap(map).Forget();
        RunUntil(static () => Scenes.First<PublishedMapScreen>() is { IsShown: true }, seconds: 20);
        Scenes.First<PublishedMapScreen>()!.Download().Forget();
    }

    static string PlayMap(MapController map)
    {
        long start = Stopwatch.GetTimestamp();
        Mirevale.Core.Game.LoadAndPlayCustomMap(new() { FileId = map.Model.FileId }).Forget();
        double longestLoadingFrame = RunUntil(static () => GameSystem.IsCustomMap && Mirevale.Core.Game.gameMode is { IsRunning: true }, seconds: 60);
        double loadingTime = Stopwatch.GetElapsedTime(start).TotalSeconds, longestFrame = 0;
        for (int i = 0; i < 120; i++)
            longestFrame = Math.Max(longestFrame, RealTimeHost.RunFrame());
        Mirevale.Core.Game.LoadMenu().Forget();
        RunUntil(static () => Mirevale.Core.Game.IsMenu && Mirevale.Core.Game.gameMode is { IsRunning: true }, seconds: 60);
        return $"playable after another {loadingTime:0.0} s; longest frame {longestLoadingFrame:0} ms while loading, {longestFrame:0} ms in play";
    }

    /// <summary>Runs the game until the condition is met, and returns the longest frame in milliseconds.</summary>
    static double RunUntil(Func<bool> condition, double seconds)
    {
        double longestFrame = 0;
        for (long start = Stopwatch.GetTimestamp(); !condition(); longestFrame = Math.Max(longestFrame, RealTimeHost.RunFrame()))
            if (Stopwatch.GetElapsedTime(start).TotalSeconds > seconds)
                throw new TimeoutException($"Timed out after {seconds} s.");
        return longestFrame;
    }
}
