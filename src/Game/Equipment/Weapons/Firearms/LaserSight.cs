using Mirevale.Equipment.Weapons.Enemies;

namespace Mirevale.Equipment.Weapons.Firearms;

/// <summary>Runs along the barrel. By it the player sees whom others mean, and how sure they are.</summary>
[Order(AfterWeapon)]
public class LaserSight : LaserBeam
{
    const int AfterWeapon = 3;

    public SWeapon Weapon;

    protected override Vector2 Start => Weapon.Muzzle;

    protected override void OnLateFrame()
    {
        bool isOn = Weapon is { IsHeld: true, currentController: { condition: SCondition.alive } owner } && (Weapon.hasLaserSight || !owner.IsPlayer);
        Show(isOn);
        if (!isOn)
            return;
        if (Weapon.currentController!.IsPlayer)
            maxDistance = Weapon.shotDistance;   // he sees how far he reaches
        Draw(Weapon.currentController);
    }

    void Draw(SController owner) =>
        Draw(owner.IsPlayer || owner.IsAlly ? Palette.Sky : Palette.Crimson, Weapon.raycastMask, isReady: owner.Get<EnemyWeaponController>() is not { IsOnTarget: false });

    /// <summary>To be added to the muzzle.</summary>
    internal static SceneObject Build(SWeapon weapon) => Build(new LaserSight { Weapon = weapon, t = weapon.shootPoint });
}
