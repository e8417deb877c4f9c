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

    class Sheet : UIContainer<SheetData>
    {
        public readonly List<string> Calls = [];
        public bool HidesAtOnce;

        public override void Init() => Calls.Add("init");

        public override void OnShow()
        {
            Calls.Add("show");
            if (HidesAtOnce)
                Hide();
        }

        public override void OnHide() => Calls.Add("hide");
    }

    [Fact]
    public void Layers_lie_over_each_other_and_what_is_kept_is_used_again()
    {
        using Play play = Menu.Open();
        UIContainer Open(int layer, bool keeps = false) => ScreenManager.inst.Create(Template(new() { Layer = layer, DestroyOnHide = !keeps }), new SheetData());

        UIContainer high = Open(layer: 3);
        Assert.Equal(["Layer_0", "Layer_1", "Layer_2", "Layer_3"], high.Object.Parent!.Parent!.Children.ToList().Select(layer => layer.Name));
        high.Hide();
        play.Wait(0.5);
        Assert.False(high.Exists());

        var kept = (Sheet)Open(layer: 1, keeps: true);
        for (int i = 0; i < 3; i++)
        {
            Assert.Same(kept, i == 0 ? kept : Open(layer: 1, keeps: true));
            Assert.NotSame(kept, Open(layer: 1));
            play.Wait(0.5);
            Assert.True(kept.Object.Get<UiGroup>() is null or { Alpha: 1, BlocksPointer: true });
            ScreenManager.inst.ShowOthers(high, false);
            kept.Hide();
            play.Wait(0.5);
            ScreenManager.inst.ShowOthers(high, true);
        }
        Assert.Equal(["init", "show", "hide", "show", "hide", "show", "hide"], kept.Calls);
    }

    [Fact]
    public void The_later_of_Show_and_Hide_wins()
    {
        using Play play = Menu.Open();
        var sheet = (Sheet)ScreenManager.inst.Create(Template(new()), new SheetData());
        play.Wait(0.1);
        sheet.Hide();
        play.Wait(0.1);
        sheet.Show();
        play.Wait(0.5);
        Assert.True(sheet.IsShown);
        Assert.True(sheet.Root.Object.Active);

        var shy = (Sheet)ScreenManager.inst.Create(Template(new() { HidesAtOnce = true }), new SheetData());
        play.Wait(0.5);
        Assert.False(shy.Exists());
    }

    [Fact]
    public void Screens_end_with_their_scene_and_messages_stay()
    {
        using Play play = Menu.Open();
        ScreenManager.inst.Create(new PlayModeScreenData());
        ScreenManager.inst.Create(new SettingsScreenData());
        MessageScreen.OK("Title", "Message");
        Go(Game.LoadLevel("Level01"));
        Assert.IsType<MessageScreen>(Assert.Single(OpenScreens()));
        play.Tap("OK");
        GameSystem.ForceWin();
        play.Until(() => OpenScreens().Exists(static screen => screen is WinScreen { IsShown: true }));
        Go(Game.LoadMenu());
        Assert.Empty(OpenScreens());

        void Go(Task change)
        {
            play.Until(() => change.IsCompleted && Game.gameMode is { IsRunning: true });
            play.Wait(0.5);
        }
    }

    /// <summary>Beside a window a single click closes it.</summary>
    [Fact]
    public void A_double_click_presses_nothing_on_the_page_that_it_opens()
    {
        using Play play = Menu.Open();
        play.Wait(0.5);
        var entries = new List<MenuButton>();
        Scenes.All(entries);
        Vector2 place = entries.Find(static entry => entry.Name == "Settings")!.Object.Position;
        play.Tap(place);
        play.Wait(0.12);
        play.Tap(place);
        play.Wait(0.5);
        Assert.IsType<SettingsScreen>(Assert.Single(OpenScreens()));
        play.Tap(place);
        play.Wait(0.5);
        Assert.Empty(OpenScreens());
    }

    /// <summary>By two fingers, or by its key and the mouse, which is let go a frame later.</summary>
    [Theory]
    [InlineData(Key.None)]
    [InlineData(Key.Space)]
    public void A_button_that_is_pressed_twice_at_once_opens_one_page(Key key)
    {
        using Play play = Menu.Open();
        play.Wait(0.5);
        Vector2 place = MainMenuCanvas.inst!.PlayButton.Object.Position;
        foreach (TouchPhase phase in new[] { TouchPhase.Began, TouchPhase.Ended })
        {
            if (key == Key.None)
                Input.Queue.Finger(1, phase, place);
            else if (phase == TouchPhase.Began)
                play.Press(key);
            else
                play.Release(key);
            play.Finger(0, phase, place);
        }
        play.Wait(0.5);
        Assert.Single(OpenScreens());
    }

    /// <summary>In whatever order they close, and if one comes back in the middle of it.</summary>
    [Fact]
    public void While_one_of_its_pages_is_open_the_game_wants_no_banner()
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
    public void Data_without_a_screen_opens_nothing()
    {
        using Play play = Menu.Open();
        play.AllowError("Can't find UIContainerInfo for IContainerData 'SheetData'");
        Assert.Null(ScreenManager.inst.Create(new SheetData()));
        play.Frames(1);
    }

    [Fact]
    public void While_the_game_is_busy_nothing_below_can_be_pressed()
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

    static List<UIContainer> OpenScreens()
    {
        var screens = new List<UIContainer>();
        ScreenManager.inst.GetAllInChildren(screens);
        return screens.FindAll(static screen => screen.IsOpen);
    }

    static Template Template(Sheet model) => new("Sheet", () => UiKit.Dialog(new Sheet { Layer = model.Layer, DestroyOnHide = model.DestroyOnHide, HidesAtOnce = model.HidesAtOnce }));
}
