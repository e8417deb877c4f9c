namespace Engine;

public enum SpriteMode
{
    Plain,
    /// <summary>Corners keep their size, edges and middle stretch.</summary>
    Sliced,
    /// <summary>Repeated from the bottom-left corner, at its own size.</summary>
    Tiled,
}
