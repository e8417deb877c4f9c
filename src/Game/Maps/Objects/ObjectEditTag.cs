namespace Mirevale.Maps.Objects;

/// <summary>What the map editor may do to an object.</summary>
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
