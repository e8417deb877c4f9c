using Mirevale.Ui.Screens.Animators;

namespace Mirevale.Hud;

/// <summary>What lies over every level.</summary>
static class HudTemplates
{
    [Template("Prefabs/UI/InGame/GameUI")]
    internal static SceneObject InGame()
    {
        var canvas = new Canvas();
        var gameplay = new GameplayUI { Root = UiRect.Fill(), ControlScreensContainer = UiRect.Fill() };
        var beforeStart = new BeforeStartUI { Root = UiRect.Fill(), ContainerAnimator = new UIContainerAnimatorWindowInstant() };
        return new("GameUI")
        {
            canvas, gameplay,
            new GameUI { Canvas = canvas, Gameplay = gameplay, BeforeStart = beforeStart },
            new SceneObject("gameplay")
            {
                gameplay.Root,
                new SceneObject("controls") { gameplay.ControlScreensContainer },
            },
            new SceneObject("before start")
            {
                UiRect.Fill(), beforeStart, beforeStart.ContainerAnimator,
                new SceneObject("root", active: false) { beforeStart.Root },
            },
        };
    }

    [Template("Prefabs/UI/InGame/ControlScreen_Ragdoll")]
    static SceneObject Ragdoll()
    {
        var root = UiRect.Fill();
        return new("ControlScreen_Ragdoll") { UiRect.Fill(), new ControlScreen_Ragdoll { Root = root }, new SceneObject("root") { root } };
    }
}
