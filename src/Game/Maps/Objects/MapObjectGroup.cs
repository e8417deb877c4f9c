namespace Mirevale.Maps.Objects;

/// <summary>The groups of map objects. Each has a tab in the editor's palette.</summary>
[Flags]
public enum MapObjectGroup
{
    None = 0,
    Gameplay = 1,
    Construction = 2,
    Obstacles = 4,
    Props = 8,
    Other = 16,
    All = 31,
}
