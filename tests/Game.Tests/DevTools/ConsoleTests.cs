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
    public void Moved_button_keeps_its_position_after_a_restart()
    {
        using (Play play = StartGame())
        {
            Assert.Equal(new(0.95f, 0.5f), ButtonPosition);
            play.Press(Key.Tab);
            play.Until(() => Console.IsShown);
            play.Wait(1);
            play.Tap("MoveDevButton");
            Assert.False(Console.IsShown);
            Assert.Equal(new(0.5f, 0.95f), ButtonPosition);
            play.Wait(1);
            play.Tap("Dev(TAB)");
            Assert.True(Console.IsShown);
        }
        using (StartGame())
            Assert.Equal(new(0.5f, 0.95f), ButtonPosition);
    }

    [Theory]
    [InlineData(7, 0.05f)]
    [InlineData(-3, 0.95f)]
    public void Invalid_button_location_is_clamped(int stored, float x)
    {
        using (StartGame())
            Prefs.Set(ButtonLocationKey, stored);
        using (StartGame())
            Assert.Equal(new(x, 0.5f), ButtonPosition);
    }

    [Fact]
    public void Overlay_lines_last_for_one_frame()
    {
        using Play play = StartGame();
        for (int i = 0; i < 150; i++)
            Korvo.Console.LogGUI($"line {i}");
        play.Frames(1);
        Assert.Equal(Enumerable.Range(50, 100).Select(i => $"line {i}"), Console.Overlay.Text.Split('\n'));
        play.Frames(1);
        Assert.Equal("", Console.Overlay.Text);
    }

    [Fact]
    public void Players_cannot_open_developer_tools()
    {
        using (StartGame())
            Prefs.Set(Game.TutorialCompletedKey, 1);
        using Play play = Play.Start(new StartOptions { DataFolder = _folder });
        play.Until(() => Game.IsMenu && Game.gameMode is { IsRunning: true });
        foreach (Key key in Enum.GetValues<Key>())
            play.Hold(key, 0.02);
        DevCheatsTests.TapCorner(play, 20);
        Assert.Null(Scenes.First<Korvo.Console>(includeInactive: true));
        Assert.Null(Scenes.First<DevCheatsScreen>(includeInactive: true));
    }

    /// <summary>Runs all actions one after the other, without closing the screens they open. Any error in the log fails the test.</summary>
    [Theory]
    [InlineData("Menu", false)]
    [InlineData("Menu", true)]
    [InlineData("Level01", false)]
    [InlineData("Level01", true)]
    public void Actions_work_in_every_scene_and_never_log_the_session_token(string scene, bool hasServer)
    {
        using TestServer? server = hasServer ? new(isPrivate: true, AllowTestRewards) : null;
        using var log = new EngineLogRecorder();
        using Play play = StartGame();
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
    public void Actions_are_sorted_by_class_and_invalid_ones_are_left_out()
    {
        using var log = new EngineLogRecorder();
        MethodInfo[] marked = [.. new[] { typeof(Unknown), typeof(LoginScreen), typeof(GameSystem) }.SelectMany(type => type.GetMethods(BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic))];
        Assert.Equal(["First", "Second", "Last"], ConsoleActions.FilterValid(marked).Select(action => action.Name));
        Assert.Equal(
            ["ConsoleAction method 'WithParameter' wrong signature: should be static and have 0 parameters!", "ConsoleAction method 'Hidden' wrong signature: should be static and have 0 parameters!"],
            log.Errors);
    }

    static Korvo.Console Console => Scenes.First<Korvo.Console>()!;

    static Vector2 ButtonPosition => new Box(Console.ButtonRect.AnchorLow, Console.ButtonRect.AnchorHigh).Center;

    /// <summary>Runs the server in development mode, which allows test rewards.</summary>
    static void AllowTestRewards(WebApplicationBuilder host)
    {
        host.Environment.EnvironmentName = Environments.Development;
        host.Services.AddSingleton<IHostEnvironment>(host.Environment);
    }

    Play StartGame()
    {
        Play play = Play.Start(new StartOptions { DataFolder = _folder, DeveloperMode = true });
        play.Until(() => Game.gameMode is { IsRunning: true });
        play.Frames(1);
        return play;
    }
}
