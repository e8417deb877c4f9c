using Mirevale.Core.Modes;
using Mirevale.Economy.Currencies;
using Mirevale.Menus.PlayModes;
using Mirevale.Menus.Preview;
using Mirevale.Ui.Media;

namespace Mirevale.Menus.Main;

static class MainMenuTemplate
{
    const float Margin = 40;

    /// <summary>Of what stands below the name in an upright window.</summary>
    const float UprightTop = -290;

    [Template("Menus/MainMenu")]
    static SceneObject MainMenu()
    {
        var canvas = new MainMenuCanvas
        {
            mainMenuRootCanvasGroup = new(),
            PlayButton = Make.MainButton("Menu.Play", "play"),
            PlayModeButton = PlayModeButton.Build(),
            Figure = PreviewTemplates.Menu(),
        };
        canvas.mainMenuRoot = new("root", active: false)
        {
            canvas.mainMenuRootCanvasGroup,
            new SceneObject("wordmark", turn: 3)
            {
                UiRect.At(Spot.TopLeft, new(390, 111), new(Margin - 6, -36)), new UprightPlace(UiRect.At(Spot.Top, new(560, 160), new(0, -106))),
                new SlideIn(new(0, 170)),
                new Image { Sprite = Assets.Get<Sprite>("UI/wordmark"), KeepsShape = true },
            },
            Entries(MenuPlace.Corner, [.. Counters()], UiRect.At(Spot.TopRight, new(700, 56), new(-Margin, -22)), new Row { Align = Spot.Right, Spacing = 20 }),
            Entries(MenuPlace.Named, [],
                UiRect.At(Spot.TopLeft, new(216, 400), new(Margin, -176)), new UprightPlace(UiRect.At(Spot.TopLeft, new(216, 400), new(Margin, UprightTop))),
                new Column { Spacing = 14 }),
            Entries(MenuPlace.Round, [],
                UiRect.At(Spot.TopRight, new(600, 56), new(-Margin, -92)), new UprightPlace(UiRect.At(Spot.TopRight, new(400, 56), new(-Margin, UprightTop))),
                new Row { Align = Spot.Right, Spacing = 12 }),
            new SceneObject("play")
            {
                UiRect.At(Spot.BottomRight, new(340, 380), new(-Margin, 22)), new UprightPlace(UiRect.At(Spot.Bottom, new(640, 440), new(0, 22))),
                new SlideIn(new(400, 0), delay: 0.06f), new Column { Spacing = 16, Align = Spot.Bottom },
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

    static SceneObject Entries(MenuPlace place, SceneObject[] before, params Component[] parts)
    {
        var entries = new SceneObject($"{place}");
        foreach (Component part in parts)
            entries.Add(part);
        foreach (SceneObject button in before.Concat(MenuButton.For(place)))
            entries.Add(button);
        return entries;
    }

    /// <summary>What the player owns.</summary>
    static IEnumerable<SceneObject> Counters() => CurrencyInfo.All.Where(static currency => currency.IsInMenu).Select(static currency => Make.Currency(currency.Type).Button.Object);
}
