using System.Numerics;

namespace Engine;

/// <summary>
/// A glyph in a text layout. Its corners are in the text block's units, relative to the block's top-left corner, with y pointing up. Index is the
/// character's index in the text without tags, or −1 for icons and for the ellipsis of truncated text.
/// </summary>
public record struct Glyph(Vector2 BottomLeft, Vector2 TopLeft, Vector2 TopRight, Vector2 BottomRight, Color Color, int Index, int Line)
{
    /// <summary>The texture and its part with the glyph, set by <see cref="TextBlock.GetRenderedGlyphs"/>.</summary>
    internal Texture Texture;
    internal Box Area;

    internal GlyphImage Image;

    internal float Size;   // one em, in the text block's units
}
