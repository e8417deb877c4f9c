using Mirevale.Hud.Stages;

namespace Mirevale.Hud.Gadgets;

static class GadgetScreenTemplates
{
    [Template("Prefabs/UI/InGame/GadgetScreen_Hook")]
    static SceneObject BuildHookScreen()
    {
        var screen = new GadgetScreen_Hook
        {
            RotateLeftButton = StageButtons.CreateHoldButton("tumble-left", InputAction.Left),
            RotateRightButton = StageButtons.CreateHoldButton("tumble-right", InputAction.Right),
            hookShortenButton = StageButtons.CreateHoldButton("up", InputAction.Up),
            hookStretchButton = StageButtons.CreateHoldButton("down", InputAction.Down),
            UngrabButton = StageButtons.CreateLargeButton("let-go").ActingOnPress().AsSwitch(),
        };
        return HudParts.CreateControlScreen(screen,
            UiKit.Corner(Anchor.BottomLeft, screen.RotateLeftButton, screen.RotateRightButton),
            UiKit.Corner(Anchor.BottomRight, screen.hookStretchButton, screen.hookShortenButton, screen.UngrabButton));
    }
}
