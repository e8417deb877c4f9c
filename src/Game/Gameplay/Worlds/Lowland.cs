namespace Mirevale.Gameplay.Worlds;

/// <summary>The landscape below the horizon.</summary>
public enum Lowland
{
    Land = 0,
    Sea = 1,
    Gorge = 2,   // for deadly gaps
}
