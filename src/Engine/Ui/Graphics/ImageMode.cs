namespace Engine;

public enum ImageMode
{
    Plain = SpriteMode.Plain,
    /// <summary>Corners keep their size; edges and centre stretch.</summary>
    Sliced = SpriteMode.Sliced,
    /// <summary>Repeats from the bottom-left corner, at the sprite's own size.</summary>
    Tiled = SpriteMode.Tiled,
    /// <summary>Shows only the fraction of the image given by <see cref="Image.Fill"/>.</summary>
    Filled,
}
