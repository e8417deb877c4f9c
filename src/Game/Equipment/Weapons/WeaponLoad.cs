namespace Mirevale.Equipment.Weapons;

/// <summary>Shows whether the next shot lies in a weapon.</summary>
public class WeaponLoad : Component
{
    public SWeapon Weapon;
    public SpriteVisual Picture;
    public Sprite Ready, Spent;

    protected override void OnLateFrame() => Picture.Sprite = Weapon.state == WeaponState.none ? Ready : Spent;
}
