namespace Mirevale.Equipment.Weapons.Enemies;

public enum EnemyWeapnControllerState
{
    none = 0,

    /// <summary>He has somebody within reach.</summary>
    attacking = 1,
}
