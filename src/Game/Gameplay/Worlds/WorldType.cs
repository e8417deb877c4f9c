namespace Mirevale.Gameplay.Worlds;

public enum WorldType
{
    Default = 0,
    Fancy = 1,
    Jungle = 2,
}
