using Mirevale.Menus.Settings;
using Mirevale.Online;
using Mirevale.Tests.Online;
using Mirevale.Ui.Screens;

namespace Mirevale.Tests.Menus.Settings;

public class AccountExitTests
{
    [Fact]
    public void Signing_out_keeps_the_settings_but_deleting_the_account_removes_everything()
    {
        using var folder = new TemporaryDataFolder();
        using var server = new TestServer(isPrivate: true);
        using Play play = Play.Start();
        play.Until(IsLoggedIn);
        int player = Game.Data.Player.LastOnlineId;
        (Game.Data.Settings.Volume, Game.Data.Stats.DailyIndex) = (0.3f, 7);

        PressAndWaitForNewGame("Sign out", "Sign out");
        Assert.Equal((0.3f, 0, player), (Game.Data.Settings.Volume, Game.Data.Stats.DailyIndex, Game.Data.Player.LastOnlineId));

        Game.Data.Stats.DailyIndex = 7;
        server.FailRequests(ApiPaths.AccountDelete);
        play.AllowError(ApiPaths.AccountDelete);
        Press("Delete account", "Delete");
        play.Until(() => Scenes.First<MessageScreen>()?.TitleText.Text == "Something went wrong");
        Assert.Equal((7, player), (Game.Data.Stats.DailyIndex, Game.Data.Player.LastOnlineId));
        play.Wait(0.5);
        play.Tap("OK");
        play.Wait(0.5);
        ScreenManager.inst.HideAll();
        play.Wait(0.5);

        server.Intercept = static (call, next) => next(call);
        PressAndWaitForNewGame("Delete account", "Delete");
        Assert.Equal((1, 0), (Game.Data.Settings.Volume, Game.Data.Stats.DailyIndex));
        Assert.NotEqual(player, Game.Data.Player.LastOnlineId);

        void PressAndWaitForNewGame(string button, string answer)
        {
            Game root = Game.Inst;
            Press(button, answer);
            play.Until(() => Game.Inst != root && IsLoggedIn());
        }

        void Press(string button, string answer)
        {
            ScreenManager.inst.Create(new SettingsScreenData { OpensAccountTab = true });
            play.Wait(0.5);
            play.Tap(button);
            play.Wait(0.5);
            play.Tap(answer, within: 1);
        }
    }

    static bool IsLoggedIn() => Network.ApiClient is { IsFullAccount: true };
}
