using System.IO.Compression;
using System.Text;
using Microsoft.Extensions.DependencyInjection;
using Mirevale.Data.Saving;
using Mirevale.Server.Core;
using Mirevale.Ui.Screens;

namespace Mirevale.Tests.Online.CloudSaves;

public class InvalidCloudSaveTests
{
    static readonly string Map = $"Maps/{Guid.Empty}/Meta.json";

    /// <summary>Different ways to corrupt a save, with what the log should say about each.</summary>
    public static readonly TheoryData<string, Func<byte[], byte[]>> Packages = new()
    {
        { "End of Central Directory", static package => package[..(package.Length / 2)] },
        { "contains no progress", static _ => MapPackage.Pack([new(Map, [])]) },
        { "'Maps/../../evil.json' doesn't belong in a save", static package => AddFile(package, "Maps/../../evil.json") },
        { "'prefs.json' doesn't belong in a save", static package => AddFile(package, "prefs.json") },
        { "unpacks to over 1048576", static package => AddFile(package, Map, new byte[2 << 20]) },   // would be read at every start
        { "unpacks to over 1048576", static package => AddFile(package, $"{Map}.old", new byte[2 << 20]) },   // read if there's no other
        { "doesn't belong in a save", static _ => MapPackage.Pack([new(Map.Replace("Meta.json", @"..\..\GameData.json"), new byte[20 << 20])]) },
        { "unpacks to over", static package => AddFile(package, Map.Replace("Meta.json", "Content.dat"), new byte[300 << 20]) },
        { "has too many files", static package => MapPackage.Pack([new(SaveFolder.ProgressFile, ReadProgress(package)), .. Enumerable.Range(0, 30_000).Select(static i => KeyValuePair.Create($"Maps/{new Guid(i, 0, 0, new byte[8])}/Meta.json", Array.Empty<byte>()))]) },
        { "contains too much", static _ => MapPackage.Pack([new(SaveFolder.ProgressFile, Encoding.UTF8.GetBytes($$$"""TAGS_END{{{"\n"}}}{ "Gameplay": { "Levels": [{{{string.Join(',', Enumerable.Repeat("{}", 100_000))}}}] } }"""))]) },   // a short file, but 20 MB once the game has saved it
        { "its checksum is wrong", static package => MapPackage.Pack([new(SaveFolder.ProgressFile, ReadProgress(package)[..^10])]) },
        { "from version 99.0.0", static package => MapPackage.Pack([new(SaveFolder.ProgressFile, ToNewerVersion(ReadProgress(package)))]) },
    };

    [Theory, MemberData(nameof(Packages))]
    public void Invalid_saves_are_reported_once_and_change_nothing(string reason, Func<byte[], byte[]> corrupt)
    {
        using var log = new EngineLogRecorder();
        using var server = new TestServer();
        using TestComputer a = new(server), b = new(server);
        int player = TestComputer.CreatePlayer(server);
        b.WinLevel(player, "Level01");
        string cloudFile = Directory.GetFiles(server.Services.GetRequiredService<ServerFolder>().GetPath("Saves")).Single();
        byte[] corrupted = corrupt(File.ReadAllBytes(cloudFile));
        File.WriteAllBytes(cloudFile, corrupted);

        using Play play = a.Start(player);
        play.AllowError("Failed to pull cloud save!");
        play.WinLevel("Level02");
        play.Until(static () => ScreenManager.inst.TryGetScreen(typeof(MessageScreen), out _), within: 30);
        play.Wait(1);
        play.Tap("OK");
        play.Wait(100);
        Assert.False(ScreenManager.inst.TryGetScreen(typeof(MessageScreen), out _));
        Assert.Contains(reason, Assert.Single(log.Errors, static line => line.Contains("Failed to pull cloud save!")));
        Assert.Equal("Level02:1", CloudSaveHelper.Wins);
        Assert.Equal(["Data", "Data/GameData.json", "Data/GameData.json.old", "Data/TempData.json", "Data/TempData.json.old"],
            Directory.EnumerateFileSystemEntries(a.DataFolder, "*", SearchOption.AllDirectories).Select(path => Path.GetRelativePath(a.DataFolder, path)).Where(static path => path.StartsWith("Data") || path.StartsWith("Kept")).Order(StringComparer.Ordinal));
        Assert.Equal(corrupted, File.ReadAllBytes(cloudFile));
    }

    static byte[] AddFile(byte[] package, string name, byte[]? bytes = null) => MapPackage.Pack([new(SaveFolder.ProgressFile, ReadProgress(package)), new(name, bytes ?? [])]);

    /// <summary>Adds something only a newer version of the game knows.</summary>
    static byte[] ToNewerVersion(byte[] progress)
    {
        string text = Encoding.UTF8.GetString(progress);
        return Encoding.UTF8.GetBytes(text[text.IndexOf("TAGS_END", StringComparison.Ordinal)..].Replace($"\"GameVersion\": \"{Game.Version}\"", "\"GameVersion\": \"99.0.0\", \"Moustache\": \"long\""));
    }

    static byte[] ReadProgress(byte[] package)
    {
        using var zip = new ZipArchive(new MemoryStream(package));
        using Stream progress = zip.GetEntry(SaveFolder.ProgressFile)!.Open();
        var bytes = new MemoryStream();
        progress.CopyTo(bytes);
        return bytes.ToArray();
    }
}
