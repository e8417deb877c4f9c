namespace Tolvar.Shared;

/// <summary>The types of gadget. Their numeric values are stored in maps, so they must not change.</summary>
public enum GadgetType
{
    Any = -1,
    None = 0,
    Parachute = 1,
    Hook = 2,
    Jetpack = 3,
}
