using Mirevale.Core.Modes;
using Mirevale.Hud;

namespace Mirevale.Gameplay;

static class LevelTemplate
{
    /// <summary>What every level has.</summary>
    [Template("Levels/Common")]
    static SceneObject Common()
    {
        var controller = new LevelController();
        var gameUI = new GameUI();
        return new("Level")
        {
            new GM_Game { gameModeType = GameModeType.Game, gameUI = gameUI },
            new GameSystem { levelController = controller },
            controller,
            new SceneObject("GameUI") { new Canvas(), gameUI },
        };
    }
}
