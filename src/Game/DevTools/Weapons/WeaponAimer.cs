using Mirevale.DevTools.Sandbox;
using Mirevale.Equipment.Weapons;
using Mirevale.Equipment.Weapons.ShootMode;
using Mirevale.Gameplay.Roles;

namespace Mirevale.DevTools.Weapons;

/// <summary>Points the player's weapon at a place, without slow motion and screens.</summary>
class WeaponAimer : Component
{
    SWeaponIK _arms;
    Func<Vector2> _target;

    public SController Figure { get; private set; }
    public SWeapon Weapon { get; private set; }

    /// <summary>He stands on the trial's ground.</summary>
    public static WeaponAimer Add(TestArena arena, Template weapon, Func<Vector2> target, SOrientation facing = SOrientation.right)
    {
        SWeaponIK arms = EquipWeapon(arena, weapon, facing);
        var aimer = new WeaponAimer { Figure = arms.controller, Weapon = arms.currentWeapon!, _arms = arms, _target = target };
        aimer.Weapon.OnStickmanEquip();
        arms.Object.Add(aimer);
        aimer.OnFrame();
        aimer.OnLateFrame();
        return aimer;
    }

    /// <summary>A player who has this weapon in his hands, and nothing on his back.</summary>
    public static SWeaponIK EquipWeapon(TestArena arena, Template weapon, SOrientation facing = SOrientation.right)
    {
        SPlayer player = SPlayer.instance = arena.AddPlayer(FigureSandbox.HipHeight, facing).Get<SPlayer>()!;
        player.gadgets.DrawGadget(null);
        player.weapons.carriedWeapon.ShowWeapon(false);
        SWeaponIK arms = player.weapons.weaponIK;
        arms.currentWeapon = weapon.Create<SWeapon>();
        arms.EnterShootMode(carried: null);
        return arms;
    }

    protected override void OnFrame()
    {
        _arms.AimAt(_target(), maxTurn: 360);
        _arms.UpdateWeaponIK();
    }

    protected override void OnLateFrame() => _arms.UpdateWeaponPosition();
}
