using Mirevale.Tests.Ui.Screens;
using Mirevale.Ui.Screens;

namespace Mirevale.Tests.Data.Saving;

public sealed class SaveWarningsTests : IDisposable
{
    readonly EngineLines _lines = new();

    public void Dispose() => _lines.Dispose();

    static string? Message => Scenes.First<MessageScreen>()?.MessageText.Text;

    [Fact]
    public void The_player_hears_once_that_saves_keep_failing()
    {
        using Play play = Menu.Open();
        play.Allow("Can't save");
        play.Wait(1);
        Directory.CreateDirectory(Path.Combine(Files.Data, Saves.Game + ".new"));

        play.Wait(6);
        Assert.Null(Message);
        play.Wait(6);
        Assert.StartsWith("The game can't save.", Message);

        play.Tap("OK");
        play.Wait(12);
        Assert.Null(Message);
    }

    [Fact]
    public void The_player_hears_once_why_his_game_begins_anew()
    {
        using var folder = new PlayerFolder();
        Saves.Write(Saves.Game, "TAGS_END\n{");
        Saves.Write(Saves.Game + ".old", "");
        using Play play = Play.Start(new StartOptions { Data = Files.Data, Developer = true }, allowed: "Exception parsing json");

        play.Wait(2);
        Assert.StartsWith("Your saved game is damaged", Message);
        Assert.Equal(["TAGS_END\n{", ""], Saves.SetAside());

        play.Tap("OK");
        play.Wait(3);
        Assert.Null(Message);
    }
}
