namespace Tolvar.Shared;

/// <summary>The types of weapon. Their numeric values are stored in maps, so they must not change.</summary>
public enum WeaponType
{
    Any = -1,
    None = 0,
    Gun_0 = 1,
    Gun_1 = 2,
    Assault_Rifle_0 = 3,
    Assault_Rifle_1 = 4,
    Shotgun_0 = 5,
    Shotgun_1 = 6,
    Sniper_Rifle_0 = 7,
    Sniper_Rifle_1 = 8,
    Laser_Gun_0 = 9,
    Bazooka_0 = 10,
    Flamethrower_0 = 11,
    Shotgun_New_Year = 12,
    Taser_0 = 13,
    Minigun_0 = 14,
    Flare_Gun_0 = 15,
    Grenade_Launcher_0 = 16,
    Minigun_New_Year = 17,
    Crossbow_0 = 18,
    Crossbow_1 = 19,
    Chainsaw_0 = 20,
    Snowball_0 = 21,
}
