namespace Mirevale.Equipment.Weapons.ShootMode;

public enum SWeaponControllerState
{
    none = 0,
    shoot = 1,
}
