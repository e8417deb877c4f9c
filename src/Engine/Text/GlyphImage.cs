namespace Engine;

/// <summary>What a glyph shows, at size 1.</summary>
abstract class GlyphImage(Box bounds)
{
    /// <summary>From the glyph's own point on the base line, in ems.</summary>
    public Box Bounds => bounds;

    /// <summary>It doesn't take on the text's colour.</summary>
    public abstract bool IsColored { get; }

    /// <summary>A texture and the part of it that is sharp at so many pixels an em.</summary>
    public abstract (Texture Texture, Box Area) TextureFor(float pixelsPerEm);
}
