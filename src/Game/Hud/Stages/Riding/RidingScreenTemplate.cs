namespace Mirevale.Hud.Stages.Riding;

static class RidingScreenTemplate
{
    [Template("Prefabs/UI/StageScreens/Vehicle")]
    static SceneObject Vehicle()
    {
        var screen = new StageScreen_Vehicle
        {
            StartButton = StageButtons.Large("play"),
            PoseButton = Make.IconButton("pose", HudTemplates.LargeButton).Silent().WithKey(InputAction.Stunt),
        };
        return HudParts.Screen(screen, Make.Corner(Anchor.BottomLeft, screen.PoseButton), Make.Corner(Anchor.BottomRight, screen.StartButton));
    }
}
