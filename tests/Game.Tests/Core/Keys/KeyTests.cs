using Mirevale.Menus.Daily;
using Mirevale.Menus.Levels;
using Mirevale.Menus.PlayModes;
using Mirevale.Tests.Ui.Screens;
using Mirevale.Ui.Screens;

namespace Mirevale.Tests.Core.Keys;

public class KeyTests
{
    class FrenchHost : BareHost, IHost { char? IHost.GetKeyLabel(Key key) => key switch { Key.Q => 'A', Key.W => 'Z', _ => null }; }

    [Fact]
    public void Key_names_match_the_keyboard_layout()
    {
        Loop.Begin(new FrenchHost());
        new InputSystem().Init();
        Assert.Equal(["A", "Z", "F", "1"], new[] { InputAction.Stunt, InputAction.Gadget, InputAction.Aim, InputAction.Achievements }.Select(InputSystem.GetKeyName));
    }

    [Fact]
    public void Actions_can_be_assigned_to_other_keys()
    {
        using Play play = Menu.Open();
        play.Press(Key.Space);
        play.Frames(1);
        Assert.True(InputSystem.GetKey(InputAction.Shoot));
        InputSystem.RebindKey(InputAction.Shoot, Key.X);
        Assert.False(InputSystem.GetKey(InputAction.Shoot));
        play.Press(Key.X);
        play.Frames(1);
        Assert.True(InputSystem.GetKey(InputAction.Shoot));
        Assert.False(InputSystem.GetKey(InputAction.None));
        Assert.Single(InputSystem.Instance!.InputBindings!.bindings, pair => pair.action == InputAction.Shoot);
    }

    [Fact]
    public void Escape_calls_the_latest_handler_before_it_closes_screens()
    {
        using Play play = Menu.Open();
        ScreenManager.inst.Create(new LevelsPanelScreenData());
        play.Wait(0.5);
        var closed = new List<string>();
        KeyEventHandler keys = KeyEventHandler.instance;
        keys.SetCloseEventHandler(new CloseHandler(() => closed.Add("forgotten")));
        keys.SetCloseEventHandler(new CloseHandler(() =>
        {
            closed.Add("front");
            keys.SetCloseEventHandler(new CloseHandler(() => closed.Add("behind")));
        }));
        MessageScreen.Error("in front of them");
        play.Wait(0.5);
        play.Hold(Key.Escape, 0.1);
        play.Wait(0.5);
        Assert.Equal((0, false), (closed.Count, ScreenManager.inst.HasDialog));
        play.Hold(Key.Escape, 0.1);
        play.Hold(Key.Escape, 0.1);
        Assert.Equal(["front", "behind"], closed);
        Assert.True(IsOpen());
        play.Hold(Key.Escape, 0.1);
        play.Wait(0.5);
        Assert.False(IsOpen());

        static bool IsOpen() => ScreenManager.inst.TryGetScreen(typeof(LevelsPanel), out _);
    }

    [Fact]
    public void Levels_and_game_modes_can_be_chosen_with_the_keyboard()
    {
        using Play play = Menu.Open();
        play.Wait(0.5);
        Press(Key.Space, Key.Space);
        WaitForLevel("Level01");
        Press(Key.Escape, Key.L, Key.Right, Key.Space);
        WaitForLevel("Level02");
        Press(Key.Escape, Key.M);
        play.Until(static () => Game.IsMenu && Game.gameMode is { IsRunning: true });
        play.Wait(0.5);
        if (ScreenManager.inst.TryGetScreen(typeof(DailyScreen), out _))
            Press(Key.Escape);
        Press(Key.Up);
        Assert.True(ScreenManager.inst.TryGetScreen(typeof(PlayModeScreen), out _));

        void Press(params Key[] keys)
        {
            foreach (Key key in keys)
            {
                play.Hold(key, 0.1);
                play.Wait(0.5);
            }
        }

        void WaitForLevel(string level)
        {
            play.Until(() => Game.CurrentSceneName == level && Game.gameMode is { IsRunning: true });
            play.Wait(0.5);
        }
    }

    class CloseHandler(Action close) : ICloseEventHandler
    {
        public void CloseEvent() => close();
    }

    /// <summary>Further key presses must not reach the buttons behind the screen that opens.</summary>
    [Theory]
    [InlineData(Key.Space)]
    [InlineData(Key.Enter)]
    public void Space_and_Enter_press_the_yellow_button(Key key)
    {
        using Play play = Menu.Open();
        play.Wait(0.5);
        int opened = 0;
        ScreenManager.inst.OnScreenCreated += _ => opened++;
        for (int i = 0; i < 3; i++)
        {
            play.Hold(key, 0.1);
            play.Wait(0.1);
        }
        Assert.Equal(1, opened);
        Assert.True(ScreenManager.inst.TryGetScreen(typeof(LevelsPanel), out _));
    }
}
