using Mirevale.DevTools.Figure;
using Mirevale.Equipment.Weapons;
using Mirevale.Equipment.Weapons.ShootMode;
using Mirevale.Gameplay.Roles;
using Mirevale.Stick.Core;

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
        SController player = trial.AddPlayer(FigureYard.HipHeight, side);
        SPlayer role = SPlayer.instance = player.Get<SPlayer>()!;
        role.gadgets.DrawGadget(null);
        role.weapons.carriedWeapon.ShowWeapon(false);
        SWeaponIK arms = role.weapons.weaponIK;
        var marksman = new Marksman { Figure = player, Weapon = weapon.Create<SWeapon>(), _arms = arms, _target = target };
        arms.currentWeapon = marksman.Weapon;
        arms.EnterShootMode(carried: null);
        marksman.Weapon.OnStickmanEquip();
        player.Object.Add(marksman);
        marksman.OnFrame();
        marksman.OnLateFrame();
        return marksman;
    }

    protected override void OnFrame()
    {
        _arms.AimAt(_target(), most: 360);
        _arms.UpdateWeaponIK();
    }

    protected override void OnLateFrame() => _arms.UpdateWeaponPosition();
}
