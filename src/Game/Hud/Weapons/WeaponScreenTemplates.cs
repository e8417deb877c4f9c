using Mirevale.Hud.Stages;

namespace Mirevale.Hud.Weapons;

static class WeaponScreenTemplates
{
    [Template("Prefabs/UI/InGame/ControlScreen_Weapon")]
    static SceneObject Screen()
    {
        var screen = new ControlScreen_Weapon
        {
            Root = UiRect.Fill(),
            LeftButton = StageButtons.Held("turn-left", InputAction.Left),
            RightButton = StageButtons.Held("turn-right", InputAction.Right),
            ExitButton = WeaponButton(),
            ShootButton = StageButtons.Large("fire"),
        };
        return new("ControlScreen_Weapon")
        {
            UiRect.Fill(), screen,
            new SceneObject("root")
            {
                screen.Root,
                Make.Corner(Spot.BottomLeft, screen.LeftButton, screen.RightButton, screen.ExitButton.Button),
                Make.Corner(Spot.BottomRight, screen.ShootButton),
            },
        };
    }

    /// <summary>Draws the weapon, and puts it away.</summary>
    internal static WeaponButton WeaponButton()
    {
        var weapon = new WeaponButton { Button = Make.IconButton("fire", HudTemplates.LargeButton).Silent().AtOnce().WithKey(InputAction.Aim) };
        weapon.Button.Object.Name = "weapon";
        weapon.Button.Object.Add(weapon);
        return weapon;
    }
}
