using Mirevale.Economy.Products;
using Mirevale.Equipment.Weapons.ShootMode;
using Mirevale.Gameplay;
using Mirevale.Hud.Weapons;
using Mirevale.Progression.Levels;

namespace Mirevale.Hud;

/// <summary>Handles the weapon button and its hint.</summary>
public partial class ControlScreen_Ragdoll
{
    internal const int MaxDrawsWithHint = 3;   // the hint stops once the player has drawn a weapon this many times

    public WeaponButton WeaponButton;

    /// <summary>Suggests drawing the weapon. Shown to beginners in shootouts, and to walking or stuck players who could hit an enemy from where they are.</summary>
    public SceneObject WeaponHint;

    bool ShouldTeachShooting => GameSystem.inst is { HasEnded: false, CurrentLevelInfo.levelType: LevelType.killer } && Game.Data.Other.WeaponsDrawn < MaxDrawsWithHint && !_stick.physicsController.isHanging;

    /// <summary>The weapon's range in metres, or null if the player has no weapon or no ammo.</summary>
    internal float? WeaponReach => WeaponButton.Button.Root.Object.Active && !IsOutOfAmmo ? _stick.Get<SWeaponController>()!.WeaponRange : null;

    bool IsOutOfAmmo => _stick.Get<SWeaponController>()!.GetAmmoInfo() is { ammoCount: <= 0, totalAmmoCount: <= 0 };

    public void DrawWeapon() => WeaponButton.Draw(GameSystem.inst.GetPlayerWeapon(out ProductVariantType variant), variant);

    void SetupWeapon() => WeaponButton.Button.OnClickEvent += () => RunAfterTakeOff(EnterShootMode);

    void EnterShootMode()
    {
        var weapons = _stick.Get<SWeaponController>()!;
        if (IsOutOfAmmo)
            FlashError(WeaponButton.Button);
        else if (weapons.TryEnterShootMode(_stick, out string failReason))
            Game.Data.Other.WeaponsDrawn++;
        else if (failReason == "IsGrabbed")
            FlashError(UngrabButton);
    }
}
