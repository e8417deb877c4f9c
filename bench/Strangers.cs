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

/// <summary>Maps that somebody has made to do harm: each comes as a file, and from a server that lists whatever it gets.</summary>
class Strangers : IBench
{
    /// <summary>Each map has one less: the server goes on above the highest.</summary>
    const int HighestNumber = 1000;

    static readonly Lazy<byte[]> Huge = new(static () =>
    {
        using var picture = new Texture(8192, 8192);
        return picture.EncodeJpeg();
    });

    static readonly Dictionary<string, Func<Dictionary<string, byte[]>>> Nasty = new()
    {
        ["nothing special"] = static () => Things(1, """{ "Type": 31, "Pos": "vec2(30,0)" }"""),
        ["3000 barrels on one spot"] = static () => Things(3000, """{ "Type": 8, "Pos": "vec2(30,2)" }"""),
        ["500 boxes on one spot"] = static () => Things(500, """{ "Type": 5, "Pos": "vec2(30,2)" }"""),
        ["a pane of 300 × 300"] = static () => Things(1, """{ "Type": 10, "Pos": "vec2(300,0)", "Scale": "vec2(1,100)", "Properties": [{ "Property": "'Thickness'", "Value": 300 }] }"""),
        ["20,000 cannons"] = static () => Things(20_000, """{ "Type": 3 }"""),
        ["100 ladders of 1000"] = static () => Things(100, """{ "Type": 33, "Properties": [{ "Property": "'Length'", "Value": 1000 }] }"""),
        ["20,000 texts of 2000 letters"] = static () => Things(20_000, $$"""{ "Type": 32, "Properties": [{ "Property": "'Text'", "Value": "'{{new string('a', 2000)}}'" }] }"""),
        ["pictures of 8192 × 8192"] = static () => With([(Icon, Huge.Value), (Screenshot(0), Huge.Value), (Screenshot(1), Huge.Value), (Screenshot(2), Huge.Value)]),
        ["rules of 110 MB"] = static () => With([(Config, Encoding.UTF8.GetBytes($$"""{ "AllowedStunts": ["{{new string('a', 110_000_000)}}"] }"""))]),
        ["two million empty objects"] = static () => With([(MapFiles.Content, [0, 3, .. "nbt"u8, 2, 3, 7, .. "Objects"u8, 2, .. BitConverter.GetBytes(2_000_000), .. Enumerable.Repeat((byte)TagType.End, 2_000_001)])]),
    };

    public string Budget => "each is played or refused within 5 s, all within 1 GB";

    public void Run()
    {
        if (GameBeside.FindData() is { } data)
        {
            PlayOn(data);
            return;
        }
        string folder = Directory.CreateTempSubdirectory("strangers").FullName;
        using (var server = new ServerBeside(folder))
        {
            foreach ((int i, string name) in Nasty.Keys.Index())
                Offer(server, folder, HighestNumber - i, name);
            using Process game = server.StartGame(this, folder);
            game.PrintAll();
        }
        Directory.Delete(folder, recursive: true);
    }

    static Dictionary<string, byte[]> With(params ReadOnlySpan<(string Name, byte[] Bytes)> others)
    {
        Dictionary<string, byte[]> files = Things(1, """{ "Type": 31, "Pos": "vec2(30,0)" }""");
        foreach ((string name, byte[] bytes) in others)
            files[name] = bytes;
        return files;
    }

    static Dictionary<string, byte[]> Things(int count, string thing)
    {
        var objects = new TagList(TagType.Compound);
        objects.Add(NbtJson.Parse("""{ "Type": 6 }"""));
        for (int i = 0; i < count; i++)
        {
            TagCompound compound = NbtJson.Parse(thing);
            if (!compound.HasKey("Pos"))
                compound.SetTag("Pos", new TagVector2(30 + 4 * i, 0));
            objects.Add(compound);
        }
        var content = new TagCompound();
        content.SetTag("Objects", objects);
        return new() { [MapFiles.Content] = TagUtils.ToBytes(content, compress: false) };
    }

    /// <summary>As a file for the one road, and in the server's list for the other.</summary>
    static void Offer(ServerBeside server, string folder, int map, string name)
    {
        Dictionary<string, byte[]> files = Nasty[name]();
        File.WriteAllBytes(Path.Combine(folder, $"{map}.zip"), Pack(Guid.NewGuid()));
        var file = Guid.NewGuid();
        Directory.CreateDirectory(server.FolderOf(map));
        File.WriteAllBytes(Path.Combine(server.FolderOf(map), "Map.zip"), Pack(file));
        if (files.TryGetValue(Icon, out byte[]? icon))
            File.WriteAllBytes(Path.Combine(server.FolderOf(map), Icon), icon);
        using SqliteConnection db = server.OpenDatabase();
        db.Execute("""
            INSERT INTO maps (id, file, creator, created, name, description, words, tags, size, pictures, icon, price) VALUES (@map, @file, 1, 0, @name, @long, '', '[]', 1000, 0, @hasIcon, 0)
            """, new { map, file = $"{file}", name, @long = new string('\n', 100_000), hasIcon = icon != null });

        byte[] Pack(Guid id) => MapPackage.Pack([.. files, new(Meta, Write(new MetaModel { FileId = id, Name = name }))]);
    }

    static void PlayOn(string data)
    {
        using Play play = LiveHost.Start(allowed: "");
        foreach ((int i, string name) in Nasty.Keys.Index())
            foreach (bool isFile in (bool[])[true, false])
            {
                int before = MapManager.inst.MapControllers.Count;
                long start = Stopwatch.GetTimestamp();
                Take(HighestNumber - i, isFile ? data : null);
                Until(() => Scenes.First<MessageScreen>() != null || !isFile && MapManager.inst.MapControllers.Count > before, seconds: 30);
                double came = Stopwatch.GetElapsedTime(start).TotalSeconds;
                Scenes.First<MessageScreen>()?.Hide();
                ScreenManager.inst.HideAll();
                Until(static () => Scenes.First<MessageScreen>() == null && Scenes.First<PublishedMapScreen>() == null, seconds: 30);
                string end = MapManager.inst.MapControllers.Count == before ? "refused" : PlayMap(MapManager.inst.MapControllers[^1]);
                using var process = Process.GetCurrentProcess();
                Console.WriteLine($"{name}, {(isFile ? "as a file" : "from a server")}: {came:0.0} s, {end}; at most {process.PeakWorkingSet64 / 1e6:0} MB so far");
            }
        Console.WriteLine($"and the first one still: {PlayMap(MapManager.inst.MapControllers[0])}");
    }

    /// <param name="folder">With its file. Null to take it from the server.</param>
    static void Take(int map, string? folder)
    {
        if (folder != null)
        {
            App.OpenRequests.Add(Path.Combine(folder, $"{map}.zip"));
            return;
        }
        MapManager.inst.TryFetchAndOpenOnlineMap(map).Forget();
        Until(static () => Scenes.First<PublishedMapScreen>() is { IsShown: true }, seconds: 20);
        Scenes.First<PublishedMapScreen>()!.Download().Forget();
    }

    static string PlayMap(MapController map)
    {
        long start = Stopwatch.GetTimestamp();
        Mirevale.Core.Game.LoadAndPlayCustomMap(new() { FileId = map.Model.FileId }).Forget();
        double loading = Until(static () => GameSystem.IsCustomMap && Mirevale.Core.Game.gameMode is { IsRunning: true }, seconds: 60);
        double opened = Stopwatch.GetElapsedTime(start).TotalSeconds, playing = 0;
        for (int i = 0; i < 120; i++)
            playing = Math.Max(playing, LiveHost.Frame());
        Mirevale.Core.Game.LoadMenu().Forget();
        Until(static () => Mirevale.Core.Game.IsMenu && Mirevale.Core.Game.gameMode is { IsRunning: true }, seconds: 60);
        return $"played after {opened:0.0} s more; longest frame {loading:0} ms while it loads, {playing:0} ms in play";
    }

    /// <summary>Gives the longest frame.</summary>
    static double Until(Func<bool> condition, double seconds)
    {
        double longest = 0;
        for (long start = Stopwatch.GetTimestamp(); !condition(); longest = Math.Max(longest, LiveHost.Frame()))
            if (Stopwatch.GetElapsedTime(start).TotalSeconds > seconds)
                throw new TimeoutException($"It didn't happen within {seconds} s.");
        return longest;
    }
}
