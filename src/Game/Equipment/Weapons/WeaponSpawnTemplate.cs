namespace Mirevale.Equipment.Weapons;

/// <summary>Names the weapon a figure starts the level with.</summary>
public record WeaponSpawnTemplate
{
    public const string None = "none";

    /// <summary>The weapon's name as stored in maps. Can be "none" or an empty string for an unarmed figure.</summary>
    public string weaponName = None;
}
