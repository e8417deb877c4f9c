using Mirevale.Hud.Stages;

namespace Mirevale.Hud.Vehicles;

static class VehicleScreenTemplates
{
    [Template("Prefabs/UI/InGame/Vehicles/Car")]
    static SceneObject Car()
    {
        var screen = new VehicleControlScreen_Car
        {
            Root = UiRect.Fill(),
            BrakeButton = StageButtons.Held("brake", InputAction.Left),
            GasButton = StageButtons.Picture("gas").Showing(InputAction.Right),
            DismountButton = GetOff(),
        };
        return new("VehicleControlScreen_Car")
        {
            UiRect.Fill(), screen,
            new SceneObject("root") { screen.Root, Make.Corner(Spot.BottomLeft, screen.BrakeButton), Make.Corner(Spot.BottomRight, screen.DismountButton, screen.GasButton) },
        };
    }

    /// <summary>The key that got him on gets him off.</summary>
    internal static MButton GetOff() => Make.IconButton("get-off", HudTemplates.LargeButton).Silent().AtOnce().WithKey(InputAction.Use);
}
