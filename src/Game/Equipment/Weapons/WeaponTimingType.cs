namespace Mirevale.Equipment.Weapons;

/// <summary>Whether slow motion slows a weapon, too.</summary>
public enum WeaponTimingType
{
    gameTime = 0,
    realTime = 1,
}
