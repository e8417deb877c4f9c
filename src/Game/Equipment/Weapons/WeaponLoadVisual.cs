namespace Mirevale.Equipment.Weapons;

/// <summary>Switches between a weapon's loaded and empty sprites, for weapons with visible ammunition.</summary>
public class WeaponLoadVisual : Component
{
    public SWeapon Weapon;
    public SpriteVisual WeaponVisual;
    public Sprite Ready, Spent;

    /// <summary>Shows the weapon as loaded when it's ready to fire or has been put away.</summary>
    protected override void OnLateFrame() => WeaponVisual.Sprite = Weapon.Exists() && Weapon.state != WeaponState.none ? Spent : Ready;
}
