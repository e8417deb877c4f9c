using Mirevale.DevTools.Yard;
using Mirevale.Equipment.Weapons;
using Mirevale.Equipment.Weapons.ShootMode;
using Mirevale.Gameplay.Roles;

namespace Mirevale.DevTools.Weapons;

/// <summary>Points the player's weapon at a place, without slow motion and screens.</summary>
class Marksman : Component
{
    SWeaponIK _arms;
    Func<Vector2> _target;

    public SController Figure { get; private set; }
    public SWeapon Weapon { get; private set; }

    /// <summary>He stands on the trial's ground.</summary>
    public static Marksman Add(Trial trial, Template weapon, Func<Vector2> target, SOrientation side = SOrientation.right)
    {
        SWeaponIK arms = Arm(trial, weapon, side);
        var marksman = new Marksman { Figure = arms.controller, Weapon = arms.currentWeapon!, _arms = arms, _target = target };
        marksman.Weapon.OnStickmanEquip();
        arms.Object.Add(marksman);
        marksman.OnFrame();
        marksman.OnLateFrame();
        return marksman;
    }

    /// <summary>A player who has this weapon in his hands, and nothing on his back.</summary>
    public static SWeaponIK Arm(Trial trial, Template weapon, SOrientation side = SOrientation.right)
    {
        SPlayer player = SPlayer.instance = trial.AddPlayer(FigureYard.HipHeight, side).Get<SPlayer>()!;
        player.gadgets.DrawGadget(null);
        player.weapons.carriedWeapon.ShowWeapon(false);
        SWeaponIK arms = player.weapons.weaponIK;
        arms.currentWeapon = weapon.Create<SWeapon>();
        arms.EnterShootMode(carried: null);
        return arms;
    }

    protected override void OnFrame()
    {
        _arms.AimAt(_target(), most: 360);
        _arms.UpdateWeaponIK();
    }

    protected override void OnLateFrame() => _arms.UpdateWeaponPosition();
}
