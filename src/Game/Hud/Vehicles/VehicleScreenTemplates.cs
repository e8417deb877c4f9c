using Mirevale.Hud.Stages;
using Mirevale.Hud.Weapons;

namespace Mirevale.Hud.Vehicles;

static class VehicleScreenTemplates
{
    [Template("Prefabs/UI/InGame/Vehicles/Car")]
    static SceneObject Car()
    {
        var screen = new VehicleControlScreen_Car
        {
            BrakeButton = StageButtons.Held("brake", InputAction.Left),
            GasButton = StageButtons.Picture("gas").Showing(InputAction.Right).PressedByMainKeys(),
            RiseButton = StageButtons.Held("up", InputAction.Up),
            DismountButton = GetOff(),
        };
        return HudParts.Screen(screen, Make.Corner(Anchor.BottomLeft, screen.BrakeButton, screen.RiseButton), Make.Corner(Anchor.BottomRight, screen.DismountButton, screen.GasButton));
    }

    [Template("Prefabs/UI/InGame/Vehicles/Chase")]
    static SceneObject Chase()
    {
        var screen = new VehicleControlScreen_Chase
        {
            BrakeButton = StageButtons.Held("brake", InputAction.Left),
            GasButton = StageButtons.Picture("gas").Showing(InputAction.Right).PressedByMainKeys(),
            WeaponButton = WeaponScreenTemplates.WeaponButton(),
            WeaponHint = HudParts.Hint("Chase.ShootBack"),
        };
        return HudParts.Screen(screen, Make.Corner(Anchor.BottomLeft, screen.BrakeButton), WeaponScreenTemplates.Place(screen.WeaponButton, screen.WeaponHint), Make.Corner(Anchor.BottomRight, screen.GasButton));
    }

    [Template("Prefabs/UI/InGame/Vehicles/Cannon")]
    static SceneObject Cannon()
    {
        var screen = new VehicleControlScreen_Cannon
        {
            LeftButton = StageButtons.Held("aim-up", InputAction.Left),
            RightButton = StageButtons.Held("aim-down", InputAction.Right),
            ShootButton = StageButtons.Large("launch"),
        };
        return HudParts.Screen(screen, Make.Corner(Anchor.BottomLeft, screen.LeftButton, screen.RightButton), Make.Corner(Anchor.BottomRight, screen.ShootButton));
    }

    [Template("Prefabs/UI/InGame/Vehicles/Turret")]
    static SceneObject Turret()
    {
        var screen = new VehicleControlScreen_Turret
        {
            LeftButton = StageButtons.Held("aim-up", InputAction.Left),
            RightButton = StageButtons.Held("aim-down", InputAction.Right),
            ShootButton = StageButtons.Large("fire"),
            DismountButton = GetOff(),
        };
        return HudParts.Screen(screen,
            Make.Corner(Anchor.BottomLeft, screen.LeftButton, screen.RightButton), Make.Corner(Anchor.BottomRight, screen.DismountButton, screen.ShootButton));
    }

    [Template("Prefabs/UI/InGame/Vehicles/Missile")]
    static SceneObject Missile()
    {
        var screen = new VehicleControlScreen_Missile { DismountButton = GetOff() };
        return HudParts.Screen(screen, Make.Corner(Anchor.BottomRight, screen.DismountButton));
    }

    /// <summary>The key that got him on gets him off.</summary>
    internal static MButton GetOff() => Make.IconButton("get-off", HudTemplates.LargeButton).Silent().AtOnce().WithKey(InputAction.Use);
}
