using Mirevale.Core.Modes;
using Mirevale.Menus.Main.Lootboxes;
using Mirevale.Menus.PlayModes;
using Mirevale.Menus.Preview;
using Mirevale.Online.Profiles;
using Mirevale.Ui.Layout;

namespace Mirevale.Menus.Main;

static class MainMenuTemplate
{
    const float Margin = 40;
    const float Top = -112, PortraitTop = -230;   // the top edge of everything below the logo

    [Template("Menus/MainMenu")]
    static SceneObject BuildMainMenu()
    {
        var canvas = new MainMenuCanvas
        {
            mainMenuRootCanvasGroup = new(),
            PlayButton = UiKit.MainButton("Menu.Play", "play").Shining(),
            PlayModeButton = PlayModeButton.Build(),
            MenuSocials = new(),
            LootboxesHolder = LootboxWorldHolder.Build(),
            Figure = PreviewTemplates.CreateMenuFigure(),
            AccountPanelController = AccountPanelController.Build(),
            Capsule = CreateEntries(MenuArea.Capsule, [],
                UiRect.At(Anchor.TopRight, new(56), new(-Margin, -92)), new PortraitRect(UiRect.At(Anchor.TopRight, new(56), new(-Margin, PortraitTop))),
                CreateCapsuleBackground(), new Row { Spacing = 4, Padding = new(10, 0) }, new FitContent { Width = true, Height = false }),
        };
        canvas.mainMenuRoot = new("root", active: false)
        {
            canvas.mainMenuRootCanvasGroup,
            new SceneObject("wordmark", angle: 3)
            {
                UiRect.At(Anchor.TopLeft, new(296, 84), new(Margin - 2, -12)), new PortraitRect(UiRect.At(Anchor.Top, new(420, 120), new(0, -92))),
                new SlideIn(new(0, 170)),
                new Image { Sprite = Assets.Get<Sprite>("UI/wordmark"), KeepsAspect = true },
            },
            CreateEntries(MenuArea.Corner, [.. UiKit.CurrencyShopButtons().Select(static currency => currency.Object)], UiRect.At(Anchor.TopRight, new(700, 56), new(-Margin, -22)), new Row { Align = Anchor.Right, Spacing = 20 }),
            canvas.Capsule,
            new SceneObject("left")
            {
                UiRect.At(Anchor.TopLeft, new(216, 360), new(Margin, Top)), new PortraitRect(UiRect.At(Anchor.Top, new(640, 360), new(0, PortraitTop))), new Column { Spacing = 14 },
                UiKit.Row(canvas.AccountPanelController),   // in portrait windows, the small icons are beside the account panel
                CreateEntries(MenuArea.Named, [], new Grid { Cell = new(204, 64), Spacing = new(14, 8), StretchesCells = true }),   // in portrait windows, the buttons are side by side
            },
            new SceneObject("links")
            {
                UiRect.At(Anchor.BottomRight, new(200, 44), new(-Margin - 354, 38)), new PortraitRect(UiRect.At(Anchor.Bottom, new(160, 44), new(0, 308))),
                canvas.MenuSocials, new Row { Align = Anchor.Right, Spacing = 14 },
            },
            canvas.LootboxesHolder.SlotsContainer,
            new SceneObject("play")
            {
                UiRect.At(Anchor.BottomRight, new(340, 380), new(-Margin, 22)), new PortraitRect(UiRect.At(Anchor.Bottom, new(640, 248), new(0, 22))),
                new SlideIn(new(400, 0), delay: 0.06f), new Column { Spacing = 16, Align = Anchor.Bottom },
                canvas.PlayModeButton.Object, canvas.PlayButton.Object,
            },
        };
        return new("MainMenu")
        {
            new GM_Menu { gameModeType = GameModeType.Menu, mainMenuCanvas = canvas },
            new SceneObject("canvas") { new Canvas(), canvas, canvas.mainMenuRoot },
            canvas.Figure.Object,
        };
    }

    static Image CreateCapsuleBackground()
    {
        Image background = UiKit.PanelImage("counter");
        background.Color = Color.White.Faded(0.8f);
        return background;
    }

    static SceneObject CreateEntries(MenuArea area, SceneObject[] firstButtons, params Component[] components)
    {
        var entries = new SceneObject($"{area}");
        foreach (Component component in components)
            entries.Add(component);
        foreach (SceneObject button in firstButtons.Concat(MenuButton.CreateAll(area)))
            entries.Add(button);
        return entries;
    }
}
