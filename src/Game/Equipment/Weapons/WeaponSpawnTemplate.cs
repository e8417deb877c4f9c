namespace Mirevale.Equipment.Weapons;

/// <summary>Names the weapon that a figure of a level comes with.</summary>
public record WeaponSpawnTemplate
{
    public const string None = "none";

    /// <summary>As maps store it; "none" or nothing for empty hands.</summary>
    public string weaponName = None;
}
