namespace Engine;

public enum SpriteMode
{
    Plain,
    /// <summary>Corners keep their size, edges and middle stretch.</summary>
    Sliced,
    /// <summary>Repeated from the bottom-left corner, at its own size.</summary>
    Tiled,
    /// <summary>Corners keep their size, edges and middle repeat, a whole number of times. All stay as large as drawn when the object is scaled. The outermost 2 units lie around its size: clear, they keep its edge smooth when it is turned.</summary>
    Framed,
}
