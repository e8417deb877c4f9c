namespace Mirevale.Equipment.Weapons;

/// <summary>Names the weapon a figure starts the level with.</summary>
public record WeaponSpawnTemplate
{
    public const string None = "none";

    /// <summary>As stored in maps. "none" or an empty string for an unarmed figure.</summary>
    public string weaponName = None;
}
