namespace Mirevale.Equipment.Weapons;

/// <summary>Whether slow motion affects a weapon.</summary>
public enum WeaponTimingType
{
    gameTime = 0,
    realTime = 1,
}
