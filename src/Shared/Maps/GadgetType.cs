namespace Tolvar.Shared;

/// <summary>The numbers are stored in maps, so they must not change.</summary>
public enum GadgetType
{
    Any = -1,
    None = 0,
    Parachute = 1,
    Hook = 2,
    Jetpack = 3,
}
