namespace Tolvar.Shared;

/// <summary>The IDs that mean "all stunts" and "no stunts" in a map's settings.</summary>
public static class Stunts
{
    public const string Any = "stunt_any";
    public const string None = "stunt_none";
}
