using System.IO.Compression;
using System.Text;
using Microsoft.Extensions.DependencyInjection;
using Mirevale.Data.Saving;
using Mirevale.Server.Core;
using Mirevale.Ui.Screens;

namespace Mirevale.Tests.Online.CloudSaves;

public class BadPackageTests
{
    static readonly string Map = $"Maps/{Guid.Empty}/Meta.json";

    /// <summary>What the log says of each.</summary>
    public static readonly TheoryData<string, Func<byte[], byte[]>> Packages = new()
    {
        { "End of Central Directory", static package => package[..(package.Length / 2)] },
        { "There is no progress", static _ => MapPackage.Pack([new(Map, [])]) },
        { "'Maps/../../evil.json' belongs to no save", static package => With(package, "Maps/../../evil.json") },
        { "'prefs.json' belongs to no save", static package => With(package, "prefs.json") },
        { "unpacks to over", static package => With(package, Map, new byte[300 << 20]) },
        { "isn't as it was written", static package => MapPackage.Pack([new(SaveFolder.Progress, ProgressOf(package)[..^10])]) },
        { "of version 99.0.0", static package => MapPackage.Pack([new(SaveFolder.Progress, OfNewerVersion(ProgressOf(package)))]) },
    };

    [Theory, MemberData(nameof(Packages))]
    public void A_save_that_can_t_be_used_is_told_of_once_and_changes_nothing(string reason, Func<byte[], byte[]> spoil)
    {
        using var log = new EngineLines();
        using var server = new TestServer();
        using Computer a = new(server), b = new(server);
        int player = Computer.NewPlayer(server);
        b.Win(player, "Level01");
        string cloud = Directory.GetFiles(server.Services.GetRequiredService<ServerFolder>().GetPath("Saves")).Single();
        byte[] spoiled = spoil(File.ReadAllBytes(cloud));
        File.WriteAllBytes(cloud, spoiled);

        using Play play = a.Start(player);
        play.AllowError("Failed to pull cloud save!");
        play.Win("Level02");
        play.Until(static () => ScreenManager.inst.TryGetScreen(typeof(MessageScreen), out _), within: 30);
        play.Wait(1);
        play.Tap("OK");
        play.Wait(100);
        Assert.False(ScreenManager.inst.TryGetScreen(typeof(MessageScreen), out _));
        Assert.Contains(reason, Assert.Single(log.Errors, static line => line.Contains("Failed to pull cloud save!")));
        Assert.Equal("Level02:1", CloudPlays.Wins);
        Assert.Equal(["Data", "Data/GameData.json", "Data/GameData.json.old", "Data/TempData.json", "Data/TempData.json.old"],
            Directory.EnumerateFileSystemEntries(a.Data, "*", SearchOption.AllDirectories).Select(path => Path.GetRelativePath(a.Data, path)).Where(static path => path.StartsWith("Data") || path.StartsWith("Kept")).Order(StringComparer.Ordinal));
        Assert.Equal(spoiled, File.ReadAllBytes(cloud));
    }

    static byte[] With(byte[] package, string name, byte[]? bytes = null) => MapPackage.Pack([new(SaveFolder.Progress, ProgressOf(package)), new(name, bytes ?? [])]);

    /// <summary>It knows something that this one doesn't.</summary>
    static byte[] OfNewerVersion(byte[] progress)
    {
        string text = Encoding.UTF8.GetString(progress);
        return Encoding.UTF8.GetBytes(text[text.IndexOf("TAGS_END", StringComparison.Ordinal)..].Replace($"\"GameVersion\": \"{Game.Version}\"", "\"GameVersion\": \"99.0.0\", \"Moustache\": \"long\""));
    }

    static byte[] ProgressOf(byte[] package)
    {
        using var zip = new ZipArchive(new MemoryStream(package));
        using Stream progress = zip.GetEntry(SaveFolder.Progress)!.Open();
        var bytes = new MemoryStream();
        progress.CopyTo(bytes);
        return bytes.ToArray();
    }
}
