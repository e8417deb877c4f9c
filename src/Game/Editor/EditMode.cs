namespace Mirevale.Editor;

/// <summary>The player's current pointer action in the map editor.</summary>
public enum EditMode
{
    None = 0,
    SelectArea = 1,
    Move = 2,
    Rotate = 3,
    Scale = 4,
    Pick = 5,   // picking the object that a property refers to
}
