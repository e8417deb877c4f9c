using Korvo.Audio;
using Mirevale.Core.Modes;
using Mirevale.Economy.Requirements;
using Mirevale.Gameplay.Cameras;
using Mirevale.Gameplay.Cameras.Slowmotion;
using Mirevale.Gameplay.Cheats;
using Mirevale.Hud;
using Mirevale.LevelObjects.Items;
using Mirevale.LevelObjects.Props;

namespace Mirevale.Gameplay;

static class LevelTemplate
{
    /// <summary>Creates the objects every level contains.</summary>
    [Template("Levels/Common")]
    static SceneObject BuildCommonObjects()
    {
        SceneObject ui = HudTemplates.BuildGameUI();
        Label fpsLabel = ui.Get<GameUI>()!.Gameplay.FpsText;
        var cheats = new CheatsController { FpsText = fpsLabel, FpsGroup = fpsLabel.Object.Parent!, ShowInGameplayUIRequirement = Assets.Get<Requirement>("Content/Requirements/Cheats")! };
        var items = new MapItemController();
        var props = new PropSystem();
        var controller = new LevelController { stickmanPlayerTemplate = Assets.Get<Template>("Prefabs/Stick/Player")!, MapItemController = items, propSystem = props };
        var music = new LevelMusic { BaseLayer = new() { Loop = true, Group = "Music" }, Drums = new() { Loop = true, Group = "Music", Volume = 0 }, Finale = new() { Loop = true, Group = "Music", Volume = 0 } };
        return new("Level")
        {
            new GM_Game { gameModeType = GameModeType.Game, gameUI = ui.Get<GameUI>()! },
            new GameSystem { Cheats = cheats, levelController = controller },
            controller,
            items,
            props,
            cheats,
            new StuckDetector(),
            new SlowmotionManager(),
            music,
            music.BaseLayer,
            music.Drums,
            music.Finale,
            new AudioProxy(),
            new CameraProxy(),
            CameraTemplates.BuildFollowCamera(),
            ui,
        };
    }
}
