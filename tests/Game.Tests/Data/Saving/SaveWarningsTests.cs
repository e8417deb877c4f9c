using System.Text;
using Mirevale.Data.Saving;
using Mirevale.Tests.Ui.Screens;

namespace Mirevale.Tests.Data.Saving;

public sealed class SaveWarningsTests : IDisposable
{
    readonly EngineLogRecorder _lines = new();

    public void Dispose() => _lines.Dispose();

    static string? Message => Scenes.First<MessageScreen>()?.MessageText.Text;

    [Fact]
    public void Players_are_warned_once_if_saving_keeps_failing()
    {
        using Play play = Menu.Open();
        play.AllowError("Can't save");
        play.Wait(1);
        Directory.CreateDirectory(Path.Combine(Files.Data, Saves.ProgressPath + ".new"));

        play.Wait(6);
        Assert.Null(Message);
        play.Wait(6);
        Assert.StartsWith("The game can't save.", Message);

        play.Tap("OK");
        play.Wait(12);
        Assert.Null(Message);
    }

    [Fact]
    public void Players_can_play_even_if_nothing_can_be_saved()
    {
        using var folder = new TemporaryDataFolder();
        string file = Path.Combine(Files.Data, "file");
        File.WriteAllText(file, "");
        using Play play = Play.Start(new StartOptions { DataFolder = file, Scene = "Level01", DeveloperMode = true }, "Can't save", "can't be written");

        play.Until(() => Message != null);
        Assert.StartsWith("The game can't save.", Message);
        Assert.Contains(file, Message);

        play.Wait(0.5);
        play.Tap("OK");
        PlaythroughTests.Win(play);
        Assert.Null(Message);
    }

    [Fact]
    public void Players_are_warned_if_the_save_is_from_a_newer_version()
    {
        using var folder = new TemporaryDataFolder();
        const string json = """{ "Player": { "Version": 2, "Pets": ["Frog"] } }""";
        string newer = $"CHECKSUM:{CRC32.ComputeChecksum(Encoding.UTF8.GetBytes(json)):X8}\nTAGS_END\n{json}";
        Saves.Write(Saves.ProgressPath, newer);
        using Play play = Play.Start(new StartOptions { DataFolder = Files.Data, DeveloperMode = true });

        play.Wait(2);
        Assert.StartsWith("Your save comes from a newer version", Message);
        Assert.Equal([newer], Saves.ReadKeptFiles());
    }

    [Fact]
    public void Players_are_warned_if_the_backup_was_loaded()
    {
        using var folder = new TemporaryDataFolder();
        DataManager manager = Saves.LoadWithDefaults();
        manager.SaveNow();
        manager.SaveNow();
        Saves.Write(Saves.ProgressPath, "TAGS_END\n{");
        using Play play = Play.Start(new StartOptions { DataFolder = Files.Data, DeveloperMode = true }, allowed: "Exception parsing json");

        play.Wait(2);
        Assert.StartsWith("Your save was damaged, but", Message);
        play.Tap("OK");
        play.Wait(3);
        Assert.Null(Message);
    }

    [Fact]
    public void Players_are_told_once_why_they_have_to_start_over()
    {
        using var folder = new TemporaryDataFolder();
        Saves.Write(Saves.ProgressPath, "TAGS_END\n{");
        Saves.Write(Saves.ProgressPath + ".old", "");
        using Play play = Play.Start(new StartOptions { DataFolder = Files.Data, DeveloperMode = true }, allowed: "Exception parsing json");

        play.Wait(2);
        Assert.StartsWith("Your save was damaged, so", Message);
        Assert.Equal(["TAGS_END\n{", ""], Saves.ReadKeptFiles());

        play.Tap("OK");
        play.Wait(3);
        Assert.Null(Message);
    }
}
