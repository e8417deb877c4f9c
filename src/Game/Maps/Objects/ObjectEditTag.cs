namespace Mirevale.Maps.Objects;

/// <summary>What players can do with an object in the map editor.</summary>
[Flags]
public enum ObjectEditTag
{
    None = 0,
    CanMove = 1,
    CanRotate = 2,
    CanScale = 4,
    CanFlip = 8,
    All = 15,
}
