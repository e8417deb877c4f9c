using System.Reflection;
using Korvo;
using Microsoft.AspNetCore.Builder;
using Microsoft.Extensions.DependencyInjection;
using Microsoft.Extensions.Hosting;
using Mirevale.DevTools;
using Mirevale.Economy.Inbox;
using Mirevale.Online;
using Mirevale.Tests.Online;

namespace Mirevale.Tests.DevTools;

public sealed class ConsoleTests : IDisposable
{
    const string ButtonLocationKey = "ConsoleButtonLocationIndex";

    const string Actions =
        "CampaignUnlockAllButOne CampaignUnlockFirstChoice TestCampaignNotification ForceLose ForceWin LootboxCommon LootboxRare LootboxEpic RegenerateMission TestReview " +
        "CloudsavePush JwtPrint TestRewarded UnlockLevels CompleteLevels AllStars UnlockItems AddMoney ToggleGameplayUI PullCloudSave UsernameEnterScreen " +
        "Notification OpenLoginScreen OpenLoginScreenMany MoveDevButton";

    readonly string _folder = Directory.CreateTempSubdirectory().FullName;

    public void Dispose() => Directory.Delete(_folder, recursive: true);

    [Fact]
    public void The_button_is_moved_by_an_action_and_stays_there()
    {
        using (Play play = Start())
        {
            Assert.Equal(new(0.95f, 0.5f), ButtonPlace);
            play.Press(Key.Tab);
            play.Until(() => Console.IsShown);
            play.Wait(1);
            play.Tap("MoveDevButton");
            Assert.False(Console.IsShown);
            Assert.Equal(new(0.5f, 0.95f), ButtonPlace);
            play.Wait(1);
            play.Tap("Dev(TAB)");
            Assert.True(Console.IsShown);
        }
        using (Start())
            Assert.Equal(new(0.5f, 0.95f), ButtonPlace);
    }

    [Theory]
    [InlineData(7, 0.05f)]
    [InlineData(-3, 0.95f)]
    public void A_place_that_does_not_exist_gives_the_nearest(int stored, float x)
    {
        using (Start())
            Prefs.Set(ButtonLocationKey, stored);
        using (Start())
            Assert.Equal(new(x, 0.5f), ButtonPlace);
    }

    [Fact]
    public void Lines_are_seen_in_their_own_frame()
    {
        using Play play = Start();
        for (int i = 0; i < 150; i++)
            Korvo.Console.LogGUI($"line {i}");
        play.Frames(1);
        Assert.Equal(Enumerable.Range(50, 100).Select(i => $"line {i}"), Console.Overlay.Text.Split('\n'));
        play.Frames(1);
        Assert.Equal("", Console.Overlay.Text);
    }

    [Fact]
    public void Players_get_no_aid_for_developers_whatever_they_press()
    {
        using (Start())
            Prefs.Set(Game.TutorialCompletedKey, 1);
        using Play play = Play.Start(new StartOptions { Data = _folder });
        play.Until(() => Game.IsMenu && Game.gameMode is { IsRunning: true });
        foreach (Key key in Enum.GetValues<Key>())
            play.Hold(key, 0.02);
        DevCheatsTests.TapCorner(play, 20);
        Assert.Null(Scenes.First<Korvo.Console>(includeInactive: true));
        Assert.Null(Scenes.First<DevCheatsScreen>(includeInactive: true));
    }

    /// <summary>One after the other, over whatever the last one has opened. An error in the log fails the play.</summary>
    [Theory]
    [InlineData("Menu", false)]
    [InlineData("Menu", true)]
    [InlineData("Level01", false)]
    [InlineData("Level01", true)]
    public void Each_action_works_everywhere_and_none_writes_the_session_down(string scene, bool hasServer)
    {
        using TestServer? server = hasServer ? new(isPrivate: true, GiveTestRewards) : null;
        using var log = new EngineLines();
        using Play play = Start();
        play.Until(() => Network.ApiClient!.IsFullAccount == hasServer);
        play.Wait(Game.LoadScene(scene));
        play.Until(() => Game.gameMode is { IsRunning: true });
        string[] actions = [.. ConsoleActions.All().Select(static action => action.Name)];
        foreach (string action in actions)
        {
            play.Hold(Key.Tab, 0.5);
            play.Tap(action);
            play.Wait(2);
        }
        Assert.Equal(Actions, string.Join(' ', actions));
        Assert.Equal(hasServer ? 1 : 0, InboxManager.Inst.UnclaimedRewards.Count);
        Assert.Contains(log.Infos, static line => line.StartsWith("JWT: "));
        string token = Prefs.Text("JwtToken");
        Assert.Equal(hasServer, token != "");
        Assert.DoesNotContain(log.Infos, line => hasServer && line.Contains(token));
    }

    static class Unknown
    {
        public static void Last() { }
        public static void WithParameter(int n) { }
        internal static void Hidden() { }
    }

    static class LoginScreen
    {
        public static void Second() { }
    }

    static class GameSystem
    {
        public static void First() { }
    }

    [Fact]
    public void Actions_come_class_by_class_and_only_those_that_can_be_called()
    {
        using var log = new EngineLines();
        MethodInfo[] marked = [.. new[] { typeof(Unknown), typeof(LoginScreen), typeof(GameSystem) }.SelectMany(type => type.GetMethods(BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic))];
        Assert.Equal(["First", "Second", "Last"], ConsoleActions.FilterValid(marked).Select(action => action.Name));
        Assert.Equal(
            ["ConsoleAction method 'WithParameter' wrong signature: should be static and have 0 parameters!", "ConsoleAction method 'Hidden' wrong signature: should be static and have 0 parameters!"],
            log.Errors);
    }

    static Korvo.Console Console => Scenes.First<Korvo.Console>()!;

    static Vector2 ButtonPlace => new Box(Console.ButtonRect.AnchorLow, Console.ButtonRect.AnchorHigh).Center;

    /// <summary>As a server for developers does.</summary>
    static void GiveTestRewards(WebApplicationBuilder host)
    {
        host.Environment.EnvironmentName = Environments.Development;
        host.Services.AddSingleton<IHostEnvironment>(host.Environment);
    }

    Play Start()
    {
        Play play = Play.Start(new StartOptions { Data = _folder, DeveloperMode = true });
        play.Until(() => Game.gameMode is { IsRunning: true });
        play.Frames(1);
        return play;
    }
}
