using Mirevale.DevTools.Sandbox;
using Mirevale.Equipment.Weapons;
using Mirevale.Equipment.Weapons.ShootMode;
using Mirevale.Gameplay.Roles;

namespace Mirevale.DevTools.Weapons;

/// <summary>Aims the player's weapon at a position, without slow motion or any UI.</summary>
class WeaponAimer : Component
{
    SWeaponIK _weaponIK;
    Func<Vector2> _target;

    public SController Figure { get; private set; }
    public SWeapon Weapon { get; private set; }

    /// <summary>Adds a figure to the arena and makes it aim the weapon at the target.</summary>
    public static WeaponAimer Add(TestArena arena, Template weapon, Func<Vector2> target, SOrientation facing = SOrientation.right)
    {
        SWeaponIK weaponIK = EquipWeapon(arena, weapon, facing);
        var aimer = new WeaponAimer { Figure = weaponIK.controller, Weapon = weaponIK.currentWeapon!, _weaponIK = weaponIK, _target = target };
        aimer.Weapon.OnStickmanEquip();
        weaponIK.Object.Add(aimer);
        aimer.OnFrame();
        aimer.OnLateFrame();
        return aimer;
    }

    /// <summary>Adds the player's figure with this weapon in its hands and nothing on its back.</summary>
    public static SWeaponIK EquipWeapon(TestArena arena, Template weapon, SOrientation facing = SOrientation.right)
    {
        SPlayer player = SPlayer.instance = arena.AddPlayer(FigureSandbox.HipHeight, facing).Get<SPlayer>()!;
        player.gadgets.DrawGadget(null);
        player.weapons.carriedWeapon.ShowWeapon(false);
        SWeaponIK weaponIK = player.weapons.weaponIK;
        weaponIK.currentWeapon = weapon.Create<SWeapon>();
        weaponIK.EnterShootMode(carriedWeapon: null);
        return weaponIK;
    }

    protected override void OnFrame()
    {
        _weaponIK.AimAt(_target(), maxTurn: 360);
        _weaponIK.UpdateWeaponIK();
    }

    protected override void OnLateFrame() => _weaponIK.UpdateWeaponPosition();
}
