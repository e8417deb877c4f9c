using Mirevale.Hud.Stages;
using Mirevale.Ui.Layout;

namespace Mirevale.Hud.Weapons;

static class WeaponScreenTemplates
{
    [Template("Prefabs/UI/InGame/ControlScreen_Weapon")]
    static SceneObject BuildScreen()
    {
        var screen = new ControlScreen_Weapon
        {
            LeftButton = StageButtons.CreateHoldButton("turn-left", InputAction.Left),
            RightButton = StageButtons.CreateHoldButton("turn-right", InputAction.Right),
            ExitButton = CreateWeaponButton(),
            ShootButton = StageButtons.CreateLargeButton("fire"),
            MouseHint = HudParts.CreateHint("Hint.Mouse"),
        };
        screen.MouseHint.Add(UiKit.Icon("mouse", 40).Object);
        screen.ExitButton.Button.With(CreatePlayIcon());
        return HudParts.CreateControlScreen(screen,
            UiKit.Corner(Anchor.BottomLeft, screen.LeftButton, screen.RightButton), PlaceButton(screen.ExitButton, screen.MouseHint),
            UiKit.Corner(Anchor.BottomRight, screen.ShootButton));
    }

    /// <summary>Creates the icon for the button that puts the weapon away. It's a play icon because pressing it resumes the game.</summary>
    static SceneObject CreatePlayIcon() => new("play")
    {
        UiRect.At(Anchor.TopRight, new(30), new(8, 8)).Floating(),
        new Image { Sprite = Assets.Get<Sprite>("FX/effects#disc"), Color = Palette.Cream, CatchesPointer = false },
        new SceneObject("icon") { UiRect.At(Anchor.Center, new(18)), new Image { Sprite = Assets.Get<Sprite>("UI/icons#play"), Color = Palette.Ink, CatchesPointer = false } },
    };

    /// <summary>Places the weapon button next to the two buttons at the bottom left, or above them in portrait.</summary>
    internal static SceneObject PlaceButton(WeaponButton weaponButton, params UiElement[] neighbors)
    {
        const float buttonSpace = HudTemplates.ButtonSize + 12;
        return new("weapon button area")
        {
            UiRect.Fill(new Insets(2 * buttonSpace, 0, 0, 0)), new PortraitRect(UiRect.Fill(new Insets(0, 124, 0, 0))),   // in portrait, also above the joystick
            UiKit.Corner(Anchor.BottomLeft, [weaponButton.Button, .. neighbors]),
        };
    }

    /// <summary>Creates the button that draws the weapon or puts it away.</summary>
    internal static WeaponButton CreateWeaponButton()
    {
        var weaponButton = new WeaponButton { Button = UiKit.IconButton("fire", HudTemplates.ButtonSize).Silent().ActingOnPress().AsSwitch().WithKey(InputAction.Aim) };
        weaponButton.Button.Object.Name = "weapon";
        weaponButton.Button.Object.Add(weaponButton);
        return weaponButton;
    }
}
