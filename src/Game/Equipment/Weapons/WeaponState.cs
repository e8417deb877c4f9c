namespace Mirevale.Equipment.Weapons;

public enum WeaponState
{
    none = 0,   // ready to fire
    shootDelay = 1,
    reload = 2,
}
