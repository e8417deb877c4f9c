namespace Mirevale.Editor;

/// <summary>What the pointer is currently doing in the map editor.</summary>
public enum EditMode
{
    None = 0,
    SelectArea = 1,
    Move = 2,
    Rotate = 3,
    Scale = 4,
    Pick = 5,   // picking an object for a property of another one
}
