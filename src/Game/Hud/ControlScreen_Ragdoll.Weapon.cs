using Mirevale.Economy.Products;
using Mirevale.Equipment.Weapons.ShootMode;
using Mirevale.Gameplay;
using Mirevale.Hud.Weapons;
using Mirevale.Progression.Levels;

namespace Mirevale.Hud;

/// <summary>The button of the player's weapon.</summary>
public partial class ControlScreen_Ragdoll
{
    /// <summary>Who has drawn his weapon so often needs no hint any more.</summary>
    internal const int MaxDrawsWithHint = 3;

    public WeaponButton WeaponButton;

    /// <summary>Seen by beginners where enemies must be beaten, and by whoever could hit one of them from where he lies or walks.</summary>
    public SceneObject WeaponHint;

    bool ShouldPractiseShooting => GameSystem.inst is { HasEnded: false, CurrentLevelInfo.levelType: LevelType.killer } && Game.Data.Other.WeaponsDrawn < MaxDrawsWithHint && !_stick.physicsController.isHanging;

    /// <summary>Metres that a shot would fly if he drew it now.</summary>
    internal float? WeaponReach => WeaponButton.Button.Root.Object.Active && !IsOutOfAmmo ? _stick.Get<SWeaponController>()!.Reach : null;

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
