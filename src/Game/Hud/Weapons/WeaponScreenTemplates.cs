using Mirevale.Hud.Stages;
using Mirevale.Ui.Layout;

namespace Mirevale.Hud.Weapons;

static class WeaponScreenTemplates
{
    [Template("Prefabs/UI/InGame/ControlScreen_Weapon")]
    static SceneObject Screen()
    {
        var screen = new ControlScreen_Weapon
        {
            LeftButton = StageButtons.Held("turn-left", InputAction.Left),
            RightButton = StageButtons.Held("turn-right", InputAction.Right),
            ExitButton = WeaponButton(),
            ShootButton = StageButtons.Large("fire"),
            MouseHint = HudParts.Hint("Hint.Mouse"),
        };
        screen.MouseHint.Add(Make.Icon("mouse", 40).Object);
        screen.ExitButton.Button.With(PlaySign());
        return HudParts.Screen(screen,
            Make.Corner(Anchor.BottomLeft, screen.LeftButton, screen.RightButton), Place(screen.ExitButton, screen.MouseHint),
            Make.Corner(Anchor.BottomRight, screen.ShootButton));
    }

    /// <summary>Tells the button that puts the weapon away from the one that drew it: time goes on.</summary>
    static SceneObject PlaySign() => new("play")
    {
        UiRect.At(Anchor.TopRight, new(44), new(4, 4)).Floating(),
        new Image { Sprite = Assets.Get<Sprite>("FX/effects#disc"), Color = Paint.Cream, CatchesPointer = false },
        new SceneObject("icon") { UiRect.At(Anchor.Center, new(26)), new Image { Sprite = Assets.Get<Sprite>("UI/icons#play"), Color = Paint.Ink, CatchesPointer = false } },
    };

    /// <summary>Beside the two buttons in the lower left corner. An upright window has more room above them.</summary>
    internal static SceneObject Place(WeaponButton weapon, params Element[] beside)
    {
        const float room = HudTemplates.LargeButton + 12;
        return new("place")
        {
            UiRect.Fill(new Insets(2 * room, 0, 0, 0)), new UprightPlace(UiRect.Fill(new Insets(0, room + 18, 0, 0))),   // and for a key on the button
            Make.Corner(Anchor.BottomLeft, [weapon.Button, .. beside]),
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
