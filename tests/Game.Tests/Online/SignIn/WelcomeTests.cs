using Dapper;
using Microsoft.Data.Sqlite;
using Microsoft.Extensions.DependencyInjection;
using Mirevale.Online;
using Mirevale.Server.Core;
using Mirevale.Ui.Screens;

namespace Mirevale.Tests.Online.SignIn;

public class WelcomeTests
{
    /// <summary>The preferences of a player who is called mireille_7 on their own server.</summary>
    const string Preferences = """{ "TutorialCompleted": "1", "Server": "none", "ParkedSessions": "{\"http://own.invalid\":{\"LatestModel\":{\"Id\":2,\"Username\":\"mireille_7\"}}}" }""";

    const string Outfit = """{"FavoriteSkin":"{\"Parts\":[{\"Skin\":\"Freeman\",\"BodyPart\":\"Head\"},{\"Skin\":\"Nonsense\",\"BodyPart\":\"Legs\"}]}"}""";

    [Fact]
    public void First_sign_in_suggests_a_name_and_rewards_the_friend()
    {
        using var mails = new ConsoleMailReader();
        using var server = new TestServer();
        using SqliteConnection db = server.Services.GetRequiredService<Database>().Open();
        db.Execute("INSERT INTO players (role, created, name, profile) VALUES (2, 0, 'mira_makes', @Outfit)", new { Outfit });
        using var folder = new TemporaryDataFolder();
        File.WriteAllText(Path.Combine(Files.Data, "prefs.json"), Preferences);
        using Play play = Play.Start(new StartOptions { DataFolder = Files.Data });
        play.Until(static () => Game.IsMenu && Network.ApiClient!.IsLoggedIn.Value);
        play.Wait(1);

        Network.ApiClient!.TryToLogin("", needsFullAccount: true).Forget();
        play.Wait(0.5);
        Enter(play, "mireille@example.com");
        Enter(play, mails.LastCode);
        Enter(play, "");
        Assert.Equal("mireille_7", Network.ApiClient.PlayerManager.Current!.Username);
        Enter(play, "2");
        Assert.False(ScreenManager.inst.IsSceneCovered);
        Assert.Equal(["mira_makes", "mireille_7"], db.Query<string>("SELECT name FROM players, rewards WHERE player = players.id ORDER BY name"));
    }

    /// <summary>Presses Enter without waiting for the server to validate the text.</summary>
    static void Enter(Play play, string text)
    {
        play.Type(text);
        play.Hold(Key.Enter, 0.05);
        play.Wait(1.5);
    }
}
