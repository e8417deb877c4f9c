namespace Tolvar.Shared;

/// <summary>IDs that stand for all stunts or none in a map's settings.</summary>
public static class Stunts
{
    public const string Any = "stunt_any";
    public const string None = "stunt_none";
}
