using Mirevale.Core.Modes;
using Mirevale.Menus.PlayModes;
using Mirevale.Stick.Core;

namespace Mirevale.Menus.Main;

static class MainMenuTemplate
{
    const float Margin = 40;

    [Template("Menus/MainMenu")]
    static SceneObject MainMenu()
    {
        var canvas = new MainMenuCanvas
        {
            mainMenuRootCanvasGroup = new(),
            PlayButton = Make.MainButton("Menu.Play", "play"),
            PlayModeButton = PlayModeButton.Build(),
            CornerEntries = new("corner"),
            NamedEntries = new("entries") { UiRect.At(Spot.TopLeft, new(216, 400), new(Margin, -176)), new Column { Spacing = 14 } },
            RoundEntries = new("entries") { UiRect.At(Spot.TopRight, new(600, 56), new(-Margin, -92)), new Row { Align = Spot.Right, Spacing = 12 } },
            Figure = Figure(),
        };
        canvas.mainMenuRoot = new("root", active: false)
        {
            canvas.mainMenuRootCanvasGroup,
            new SceneObject("wordmark", turn: 3)
            {
                UiRect.At(Spot.TopLeft, new(390, 111), new(Margin - 6, -36)), new SlideIn(new(0, 170)),
                new Image { Sprite = Assets.Get<Sprite>("UI/wordmark"), KeepsShape = true },
            },
            Corner(canvas.CornerEntries),
            canvas.NamedEntries,
            canvas.RoundEntries,
            new SceneObject("play")
            {
                UiRect.At(Spot.BottomRight, new(340, 380), new(-Margin, 22)), new SlideIn(new(400, 0), delay: 0.06f), new Column { Spacing = 16, Align = Spot.Bottom },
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

    static SceneObject Corner(SceneObject entries)
    {
        entries.Add(new Row());
        var corner = new SceneObject("corner") { UiRect.At(Spot.TopRight, new(700, 56), new(-Margin, -22)), new Row { Align = Spot.Right, Spacing = 20 } };
        foreach (CurrencyType type in new[] { CurrencyType.Money, CurrencyType.Gems, CurrencyType.Coins })
            corner.Add(Make.Currency(type).Button.Object);
        corner.Add(entries);
        return corner;
    }

    static MenuFigure Figure()
    {
        SceneObject figure = FigureTemplate.Figure();
        figure.LocalPosition = new(0, 0.9f);
        return figure.Add(new MenuFigure { Controller = figure.Get<SController>()! });
    }
}
