namespace Mirevale.Maps.Properties;

/// <summary>The colour components players can change: hue, saturation, value and alpha.</summary>
[Flags]
public enum HSVA
{
    None = 0,
    H = 1,
    S = 2,
    V = 4,
    A = 8,
    Opaque = 7,
    Full = 15,
}
