using Mirevale.Hud.Stages;

namespace Mirevale.Hud.Gadgets;

static class GadgetScreenTemplates
{
    [Template("Prefabs/UI/InGame/GadgetScreen_Hook")]
    static SceneObject Hook()
    {
        var screen = new GadgetScreen_Hook
        {
            RotateLeftButton = StageButtons.Held("turn-left", InputAction.Left),
            RotateRightButton = StageButtons.Held("turn-right", InputAction.Right),
            hookShortenButton = StageButtons.Held("up", InputAction.Up),
            hookStretchButton = StageButtons.Held("down", InputAction.Down),
            UngrabButton = StageButtons.Large("let-go").AtOnce(),
        };
        return HudParts.Screen(screen,
            Make.Corner(Anchor.BottomLeft, screen.RotateLeftButton, screen.RotateRightButton),
            Make.Corner(Anchor.BottomRight, screen.hookStretchButton, screen.hookShortenButton, screen.UngrabButton));
    }
}
