using Mirevale.Core.Modes;

namespace Mirevale.Menus.Main;

static class MainMenuTemplate
{
    [Template("Menus/MainMenu")]
    static SceneObject MainMenu()
    {
        var root = new SceneObject("root", active: false)
        {
            new SceneObject("wordmark") { UiRect.At(Spot.Top, new(560, 160), new(0, -72)), new Image { Sprite = Assets.Get<Sprite>("UI/wordmark") } },
        };
        var canvas = new MainMenuCanvas { mainMenuRoot = root };
        return new("MainMenu")
        {
            new GM_Menu { gameModeType = GameModeType.Menu, mainMenuCanvas = canvas },
            new SceneObject("canvas") { new Canvas(), canvas, root },
        };
    }
}
