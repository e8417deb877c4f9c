using System.Reflection;
using Korvo;

namespace Mirevale.Tests.DevTools;

public sealed class ConsoleTests : IDisposable
{
    const string ButtonLocationKey = "ConsoleButtonLocationIndex";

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
    public void Players_have_no_console()
    {
        using Play play = Play.Start(new StartOptions { Data = _folder });
        play.Until(() => Game.IsInitialized);
        Assert.Null(Scenes.First<Korvo.Console>(inactive: true));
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
        Assert.Equal(["First", "Second", "Last"], ConsoleActions.Usable(marked).Select(action => action.Name));
        Assert.Equal(
            ["ConsoleAction method 'WithParameter' wrong signature: should be static and have 0 parameters!", "ConsoleAction method 'Hidden' wrong signature: should be static and have 0 parameters!"],
            log.Errors);
    }

    static Korvo.Console Console => Scenes.First<Korvo.Console>()!;

    static Vector2 ButtonPlace => new Box(Console.ButtonPlace.AnchorLow, Console.ButtonPlace.AnchorHigh).Center;

    Play Start()
    {
        Play play = Play.Start(new StartOptions { Data = _folder, Developer = true });
        play.Until(() => Game.IsInitialized);
        play.Frames(1);
        return play;
    }
}
