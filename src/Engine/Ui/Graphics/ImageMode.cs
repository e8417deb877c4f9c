namespace Engine;

public enum ImageMode
{
    Plain = SpriteMode.Plain,
    /// <summary>Corners keep their size, edges and middle stretch.</summary>
    Sliced = SpriteMode.Sliced,
    /// <summary>Repeated from the bottom-left corner, at its own size.</summary>
    Tiled = SpriteMode.Tiled,
    /// <summary>Only as much of it as Fill says.</summary>
    Filled,
}
