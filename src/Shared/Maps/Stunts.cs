namespace Tolvar.Shared;

/// <summary>Ids of stunts that a map's settings always know.</summary>
public static class Stunts
{
    public const string Any = "stunt_any";
    public const string None = "stunt_none";
}
