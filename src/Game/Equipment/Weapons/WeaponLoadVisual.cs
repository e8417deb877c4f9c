namespace Mirevale.Equipment.Weapons;

/// <summary>Shows whether a weapon is loaded, if its ammunition is visible.</summary>
public class WeaponLoadVisual : Component
{
    public SWeapon Weapon;
    public SpriteVisual Picture;
    public Sprite Ready, Spent;

    /// <summary>Shows the weapon as loaded when it's ready to fire or has been put away.</summary>
    protected override void OnLateFrame() => Picture.Sprite = Weapon.Exists() && Weapon.state != WeaponState.none ? Spent : Ready;
}
