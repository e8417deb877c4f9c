namespace Engine;

/// <summary>The image of a glyph, independent of the font size.</summary>
abstract class GlyphImage(Box bounds)
{
    /// <summary>The image's bounds in ems, relative to the glyph's origin on the baseline.</summary>
    public Box Bounds => bounds;

    /// <summary>Whether the glyph ignores the text colour.</summary>
    public abstract bool IsColored { get; }

    /// <summary>Returns a texture and the part of it to draw for a sharp glyph at the given size.</summary>
    public abstract (Texture Texture, Box Area) GetTexture(float pixelsPerEm);
}
