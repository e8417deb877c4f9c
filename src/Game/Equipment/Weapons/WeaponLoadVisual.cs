namespace Mirevale.Equipment.Weapons;

/// <summary>Shows whether the next shot lies in a weapon.</summary>
public class WeaponLoadVisual : Component
{
    public SWeapon Weapon;
    public SpriteVisual Picture;
    public Sprite Ready, Spent;

    /// <summary>A weapon that is no more has been put away, and loaded.</summary>
    protected override void OnLateFrame() => Picture.Sprite = Weapon.Exists() && Weapon.state != WeaponState.none ? Spent : Ready;
}
