using Mirevale.Equipment.Weapons.Enemies;

namespace Mirevale.Equipment.Weapons.Firearms;

/// <summary>A weapon's laser sight. Lets the player see who other figures are aiming at, and whether they are about to fire.</summary>
[Order(AfterWeaponOrder)]
public class LaserSight : LaserBeam
{
    const int AfterWeaponOrder = 3;   // update order

    public SWeapon Weapon;

    protected override Vector2 Start => Weapon.ShotOrigin;

    protected override void OnLateFrame()
    {
        bool isOn = Weapon is { IsHeld: true, currentController: { condition: SCondition.alive } owner } && (Weapon.hasLaserSight || !owner.IsPlayer);
        Show(isOn);
        if (!isOn)
            return;
        if (Weapon.currentController!.IsPlayer)
            maxDistance = Weapon.shotDistance;   // shows the player the weapon's range
        Draw(Weapon.currentController);
    }

    void Draw(SController owner) =>
        Draw(owner.IsPlayer || owner.IsAlly ? Palette.Sky : Palette.Crimson, Weapon.raycastMask, isReady: owner.Get<EnemyWeaponController>() is not { IsOnTarget: false });

    /// <summary>Creates the laser for a weapon, to be added to its muzzle.</summary>
    internal static SceneObject Build(SWeapon weapon) => Build(new LaserSight { Weapon = weapon, t = weapon.shootPoint });
}
