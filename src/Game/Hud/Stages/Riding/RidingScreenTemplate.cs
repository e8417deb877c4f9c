namespace Mirevale.Hud.Stages.Riding;

static class RidingScreenTemplate
{
    [Template("Prefabs/UI/StageScreens/Vehicle")]
    static SceneObject BuildVehicleScreen()
    {
        var screen = new StageScreen_Vehicle
        {
            StartButton = StageButtons.CreateLargeButton("play"),
            PoseButton = UiKit.IconButton("pose", HudTemplates.ButtonSize).Silent().WithKey(InputAction.Stunt),
        };
        return HudParts.CreateControlScreen(screen, UiKit.Corner(Anchor.BottomRight, screen.PoseButton, screen.StartButton));
    }
}
