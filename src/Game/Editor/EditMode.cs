namespace Mirevale.Editor;

/// <summary>What the pointer does to the map at the moment.</summary>
public enum EditMode
{
    None = 0,
    SelectArea = 1,
    Move = 2,
    Rotate = 3,
    Scale = 4,

    /// <summary>The player chooses an object for a property of another.</summary>
    Pick = 5,
}
