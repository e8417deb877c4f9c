using Mirevale.Editor.Hub;
using Mirevale.Gameplay;
using Mirevale.Hud.EndScreens;
using Mirevale.Menus.Main;
using Mirevale.Menus.PlayModes;
using Mirevale.Menus.Settings;
using Mirevale.Services.Ads;
using Mirevale.Ui.Screens;
using Mirevale.Ui.Screens.Kit;

namespace Mirevale.Tests.Ui.Screens;

public class ScreenManagerTests
{
    class SheetData : IContainerData;

    class TestScreen : UIContainer<SheetData>
    {
        public readonly List<string> Calls = [];
        public bool HidesImmediately;

        public override void Init() => Calls.Add("init");

        public override void OnShow()
        {
            Calls.Add("show");
            if (HidesImmediately)
                Hide();
        }

        public override void OnHide() => Calls.Add("hide");
    }

    [Fact]
    public void Screens_open_in_their_layer_and_can_be_reused()
    {
        using Play play = Menu.Open();
        UIContainer Open(int layer, bool isReused = false) => ScreenManager.inst.Create(CreateTemplate(new() { Layer = layer, DestroyOnHide = !isReused }), new SheetData());

        UIContainer front = Open(layer: 3);
        Assert.Equal(["Layer_0", "Layer_1", "Layer_2", "Layer_3"], front.Object.Parent!.Parent!.Children.ToList().Select(layer => layer.Name));
        front.Hide();
        play.Wait(0.5);
        Assert.False(front.Exists());

        var reused = (TestScreen)Open(layer: 1, isReused: true);
        for (int i = 0; i < 3; i++)
        {
            Assert.Same(reused, i == 0 ? reused : Open(layer: 1, isReused: true));
            Assert.NotSame(reused, Open(layer: 1));
            play.Wait(0.5);
            Assert.True(reused.Object.Get<UiGroup>() is null or { Alpha: 1, BlocksPointer: true });
            ScreenManager.inst.SetOthersVisible(front, false);
            reused.Hide();
            play.Wait(0.5);
            ScreenManager.inst.SetOthersVisible(front, true);
        }
        Assert.Equal(["init", "show", "hide", "show", "hide", "show", "hide"], reused.Calls);
    }

    [Fact]
    public void Show_and_Hide_interrupt_each_other()
    {
        using Play play = Menu.Open();
        var screen = (TestScreen)ScreenManager.inst.Create(CreateTemplate(new()), new SheetData());
        play.Wait(0.1);
        screen.Hide();
        play.Wait(0.1);
        screen.Show();
        play.Wait(0.5);
        Assert.True(screen.IsShown);
        Assert.True(screen.Root.Object.Active);

        var closing = (TestScreen)ScreenManager.inst.Create(CreateTemplate(new() { HidesImmediately = true }), new SheetData());
        play.Wait(0.5);
        Assert.False(closing.Exists());
    }

    [Fact]
    public void Only_messages_stay_open_when_the_scene_changes()
    {
        using Play play = Menu.Open();
        ScreenManager.inst.Create(new PlayModeScreenData());
        ScreenManager.inst.Create(new SettingsScreenData());
        MessageScreen.OK("Title", "Message");
        WaitForScene(Game.LoadLevel("Level01"));
        Assert.IsType<MessageScreen>(Assert.Single(FindOpenScreens()));
        play.Tap("OK");
        GameSystem.ForceWin();
        play.Until(() => FindOpenScreens().Exists(static screen => screen is WinScreen { IsShown: true }));
        WaitForScene(Game.LoadMenu());
        Assert.Empty(FindOpenScreens());

        void WaitForScene(Task change)
        {
            play.Until(() => change.IsCompleted && Game.gameMode is { IsRunning: true });
            play.Wait(0.5);
        }
    }

    /// <summary>The third click is outside the open window, which closes it.</summary>
    [Fact]
    public void Double_clicks_do_not_affect_the_screen_they_open()
    {
        using Play play = Menu.Open();
        play.Wait(0.5);
        var entries = new List<MenuButton>();
        Scenes.All(entries);
        Vector2 position = entries.Find(static entry => entry.Name == "Settings")!.Object.Position;
        play.Tap(position);
        play.Wait(0.12);
        play.Tap(position);
        play.Wait(0.5);
        Assert.IsType<SettingsScreen>(Assert.Single(FindOpenScreens()));
        play.Tap(position);
        play.Wait(0.5);
        Assert.Empty(FindOpenScreens());
    }

    /// <summary>Presses the button with two fingers, or with a key and the mouse.</summary>
    [Theory]
    [InlineData(Key.None)]
    [InlineData(Key.Space)]
    public void Pressing_a_button_twice_at_once_opens_one_screen(Key key)
    {
        using Play play = Menu.Open();
        play.Wait(0.5);
        Vector2 position = MainMenuCanvas.inst!.PlayButton.Object.Position;
        foreach (TouchPhase phase in new[] { TouchPhase.Began, TouchPhase.Ended })
        {
            if (key == Key.None)
                Input.Queue.Finger(1, phase, position);
            else if (phase == TouchPhase.Began)
                play.Press(key);
            else
                play.Release(key);
            play.Finger(0, phase, position);
        }
        play.Wait(0.5);
        Assert.Single(FindOpenScreens());
    }

    /// <summary>Closes the first screen before the second, and reopens one while it is closing.</summary>
    [Fact]
    public void Screens_can_hide_the_ad_banner()
    {
        using Play play = Menu.Open();
        Assert.True(AdManager.Inst.ShouldShowBanner);
        UIContainer settings = ScreenManager.inst.Create(new SettingsScreenData())!, maps = ScreenManager.inst.Create(new CreateScreenData())!;
        play.Wait(0.5);
        settings.Hide();
        play.Wait(0.5);
        maps.Hide();
        Assert.True(AdManager.Inst.ShouldShowBanner);
        maps.Show();
        Assert.False(AdManager.Inst.ShouldShowBanner);
        maps.Hide();
        play.Wait(0.5);
        Assert.True(AdManager.Inst.ShouldShowBanner);
    }

    [Fact]
    public void Unknown_data_does_not_open_a_screen()
    {
        using Play play = Menu.Open();
        play.AllowError("Can't find UIContainerInfo for IContainerData 'SheetData'");
        Assert.Null(ScreenManager.inst.Create(new SheetData()));
        play.Frames(1);
    }

    [Fact]
    public void Nothing_can_be_pressed_while_the_game_is_busy()
    {
        using Play play = Menu.Open();
        MessageScreen.GreenButton("Title", "Message", "Below", null, canCloseWithBackground: true);
        play.Wait(0.5);
        Clock.Pause(this);
        OverlayUI.inst.EnableOverlayTextScreen(true, "Wait");
        OverlayUI.inst.EnableOverlayTextScreen(false, null);
        play.Wait(0.05);
        Assert.Throws<PlayFailedException>(() => play.Tap("Below"));
        OverlayUI.inst.EnableOverlayTextScreen(true, "Wait");
        play.Wait(0.3);
        Assert.Throws<PlayFailedException>(() => play.Tap("Below"));
        play.Press(Key.Escape);
        OverlayUI.inst.EnableOverlayTextScreen(false, null);
        play.Wait(0.12);
        play.Tap("Below");
    }

    static List<UIContainer> FindOpenScreens()
    {
        var screens = new List<UIContainer>();
        ScreenManager.inst.GetAllInChildren(screens);
        return screens.FindAll(static screen => screen.IsOpen);
    }

    static Template CreateTemplate(TestScreen settings) => new("Sheet", () => UiKit.Dialog(new TestScreen { Layer = settings.Layer, DestroyOnHide = settings.DestroyOnHide, HidesImmediately = settings.HidesImmediately }));
}
