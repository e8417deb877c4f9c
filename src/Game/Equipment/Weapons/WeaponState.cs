namespace Mirevale.Equipment.Weapons;

public enum WeaponState
{
    /// <summary>It can fire.</summary>
    none = 0,
    shootDelay = 1,
    reload = 2,
}
