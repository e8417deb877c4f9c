namespace Engine;

public enum SpriteMode
{
    Plain,
    /// <summary>Corners keep their size; edges and centre stretch.</summary>
    Sliced,
    /// <summary>Repeats from the bottom-left corner, at the sprite's own size.</summary>
    Tiled,
    /// <summary>
    /// Like <see cref="Sliced"/>, but edges and centre repeat a whole number of times, regardless of the object's scale. The outermost 2 units are a
    /// transparent margin outside the box, which keeps rotated edges smooth.
    /// </summary>
    Framed,
}
