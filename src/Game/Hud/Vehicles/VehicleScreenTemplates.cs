using Mirevale.Hud.Stages;
using Mirevale.Hud.Weapons;

namespace Mirevale.Hud.Vehicles;

static class VehicleScreenTemplates
{
    [Template("Prefabs/UI/InGame/Vehicles/Car")]
    static SceneObject BuildCarScreen()
    {
        var screen = new VehicleControlScreen_Car
        {
            BrakeButton = StageButtons.CreateHoldButton("brake", InputAction.Left),
            GasButton = StageButtons.CreateKeylessButton("gas").ShowingKey(InputAction.Right).PressedBySpaceAndEnter(),
            RiseButton = StageButtons.CreateHoldButton("up", InputAction.Up),
            DismountButton = CreateDismountButton(),
        };
        return HudParts.CreateControlScreen(screen, UiKit.Corner(Anchor.BottomLeft, screen.BrakeButton, screen.RiseButton), UiKit.Corner(Anchor.BottomRight, screen.DismountButton, screen.GasButton));
    }

    [Template("Prefabs/UI/InGame/Vehicles/Chase")]
    static SceneObject BuildChaseScreen()
    {
        var screen = new VehicleControlScreen_Chase
        {
            BrakeButton = StageButtons.CreateHoldButton("brake", InputAction.Left),
            GasButton = StageButtons.CreateKeylessButton("gas").ShowingKey(InputAction.Right).PressedBySpaceAndEnter(),
            WeaponButton = WeaponScreenTemplates.CreateWeaponButton(),
            WeaponHint = HudParts.CreateHint("Chase.ShootBack"),
        };
        return HudParts.CreateControlScreen(screen, UiKit.Corner(Anchor.BottomLeft, screen.BrakeButton), WeaponScreenTemplates.PlaceButton(screen.WeaponButton, screen.WeaponHint), UiKit.Corner(Anchor.BottomRight, screen.GasButton));
    }

    [Template("Prefabs/UI/InGame/Vehicles/Cannon")]
    static SceneObject BuildCannonScreen()
    {
        var screen = new VehicleControlScreen_Cannon
        {
            LeftButton = StageButtons.CreateHoldButton("aim-up", InputAction.Left),
            RightButton = StageButtons.CreateHoldButton("aim-down", InputAction.Right),
            ShootButton = StageButtons.CreateLargeButton("launch"),
        };
        return HudParts.CreateControlScreen(screen, UiKit.Corner(Anchor.BottomLeft, screen.LeftButton, screen.RightButton), UiKit.Corner(Anchor.BottomRight, screen.ShootButton));
    }

    [Template("Prefabs/UI/InGame/Vehicles/Turret")]
    static SceneObject BuildTurretScreen()
    {
        var screen = new VehicleControlScreen_Turret
        {
            LeftButton = StageButtons.CreateHoldButton("aim-up", InputAction.Left),
            RightButton = StageButtons.CreateHoldButton("aim-down", InputAction.Right),
            ShootButton = StageButtons.CreateLargeButton("fire"),
            DismountButton = CreateDismountButton(),
        };
        return HudParts.CreateControlScreen(screen,
            UiKit.Corner(Anchor.BottomLeft, screen.LeftButton, screen.RightButton), UiKit.Corner(Anchor.BottomRight, screen.DismountButton, screen.ShootButton));
    }

    [Template("Prefabs/UI/InGame/Vehicles/Missile")]
    static SceneObject BuildMissileScreen()
    {
        var screen = new VehicleControlScreen_Missile { DismountButton = CreateDismountButton() };
        return HudParts.CreateControlScreen(screen, UiKit.Corner(Anchor.BottomRight, screen.DismountButton));
    }

    /// <summary>Creates the button for getting off, with the same key as the one for getting on.</summary>
    internal static MButton CreateDismountButton() => UiKit.IconButton("get-off", HudTemplates.ButtonSize).Silent().ActingOnPress().WithKey(InputAction.Use);
}
