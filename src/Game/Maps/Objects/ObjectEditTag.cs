namespace Mirevale.Maps.Objects;

/// <summary>The editing operations the map editor allows on an object.</summary>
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
