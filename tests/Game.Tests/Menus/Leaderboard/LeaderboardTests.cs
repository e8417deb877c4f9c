using Dapper;
using Microsoft.Data.Sqlite;
using Microsoft.Extensions.DependencyInjection;
using Mirevale.Menus.Leaderboard;
using Mirevale.Online;
using Mirevale.Online.Profiles;
using Mirevale.Server.Core;
using Mirevale.Server.Leaderboards;
using Mirevale.Server.Players;
using Mirevale.Tests.Online;
using Mirevale.Tests.Ui.Screens;
using Mirevale.Ui.Screens;

namespace Mirevale.Tests.Menus.Leaderboard;

public class LeaderboardTests
{
    static LeaderboardScreen Screen => Scenes.First<LeaderboardScreen>()!;
    static IEnumerable<string> Ranks => GetRows().Select(static row => row.RankText!.Text);

    [Fact]
    public void Last_of_ten_quick_clicks_decides_which_leaderboard_is_shown()
    {
        using var server = new TestServer(isPrivate: true);
        using Play play = Menu.Open();
        play.Until(() => Network.ApiClient!.IsFullAccount);
        using (IServiceScope call = server.Services.CreateScope())
            for (int i = 0; i < 50; i++)
            {
                int player = call.ServiceProvider.GetRequiredService<PlayerStore>().Create();
                foreach (LeaderboardType board in Enum.GetValues<LeaderboardType>())
                    call.ServiceProvider.GetRequiredService<ScoreStore>().Add(board, player, 1000 * ((int)board + 1) - i);
            }
        using (SqliteConnection db = server.Services.GetRequiredService<Database>().Open())
            db.Execute("UPDATE players SET language = 'en'");
        ScreenManager.inst.Create(new LeaderboardScreenData());
        play.Wait(0.5);
        foreach (int type in new[] { 2, 0, 1, 2, 1, 0, 1, 0, 2, 1 })
            Screen.TypeButtons.Select(type, forceNotify: false);
        play.Until(() => !Screen.IsLoading.Value);
        Assert.Equal(("2,000<sprite name=\"Kills\">", "#4", "#20", 17), (Screen.Podium.Winners[0].ValueText.Text, Ranks.First(), Ranks.Last(), Ranks.Count()));
        Assert.Equal(3, server.RequestedPaths.Count(static call => call == ApiPaths.LeaderboardGet));
        Assert.False(Screen.RequesteeItem.Object.Active);   // the player has no score yet
    }

    [Fact]
    public void Clicking_a_winner_opens_their_profile()
    {
        using var server = new TestServer(isPrivate: true);
        using Play play = Menu.Open();
        play.Until(() => Network.ApiClient!.IsFullAccount);
        using (IServiceScope call = server.Services.CreateScope())
            call.ServiceProvider.GetRequiredService<ScoreStore>().Add(LeaderboardType.Coins, Network.ApiClient!.PlayerManager.Current!.Id, 10);
        ScreenManager.inst.Create(new LeaderboardScreenData());
        play.Until(() => Screen.Podium.Winners[0].Object.Active);
        play.Wait(1);
        play.Tap("step/face");
        play.Until(() => Scenes.First<ProfileScreen>() != null);
    }

    [Fact]
    public void Leaderboard_follows_the_players_language()
    {
        using var server = new TestServer(isPrivate: true);
        using Play play = Menu.Open();
        play.Until(() => Network.ApiClient!.IsFullAccount);
        using (IServiceScope call = server.Services.CreateScope())
            call.ServiceProvider.GetRequiredService<ScoreStore>().Add(LeaderboardType.Coins, Network.ApiClient!.PlayerManager.Current!.Id, 10);
        SetLanguage("en");
        ScreenManager.inst.Create(new LeaderboardScreenData());
        Assert.Equal(("English", "you"), ReadFilterAndName());
        SetLanguage("de");   // while the screen is open
        play.Wait(1.2);
        Assert.Equal(("Deutsch", "du"), ReadFilterAndName());
        Screen.Hide();
        play.Wait(1);
        SetLanguage("en");
        ScreenManager.inst.Create(new LeaderboardScreenData());
        Assert.Equal(("English", "you"), ReadFilterAndName());
        play.Tap("English", within: 1);
        play.Tap("OK", within: 1);   // the current language is preselected
        play.Wait(1);
        Assert.Equal(("English", "you"), ReadFilterAndName());
        play.Tap("English", within: 1);
        play.Tap("All languages", within: 1);
        play.Tap("OK");
        play.Wait(1);
        Assert.Equal(("Worldwide", "you"), ReadFilterAndName());

        static void SetLanguage(string language) => Game.Localization.SetLanguage(Game.Data.Settings.Language = language);

        (string, string) ReadFilterAndName()
        {
            play.Until(() => !Screen.IsLoading.Value);
            return (Screen.LangButton.Text!.Text, Screen.RequesteeItem.GetInChildren<ProfileNameController>()!.Container.NameText.Text.Split('(', ')')[1]);
        }
    }

    static List<LeaderboardItemDrawer> GetRows()
    {
        var rows = new List<LeaderboardItemDrawer>();
        Screen.Container.GetAllInChildren(rows);
        return rows;
    }
}
