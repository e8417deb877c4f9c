using System.Numerics;

namespace Engine;

/// <summary>
/// A glyph on its way to the screen: four corners in its block's units, from the block's top-left corner with y up. Index is the place of its
/// character in the text without tags; -1 for an icon, and for the dots of a shortened text.
/// </summary>
public record struct Glyph(Vector2 BottomLeft, Vector2 TopLeft, Vector2 TopRight, Vector2 BottomRight, Color Color, int Index, int Line)
{
    /// <summary>As TextBlock.GlyphsAt last filled it in.</summary>
    internal Texture Texture;
    internal Box Area;

    internal GlyphImage Image;

    /// <summary>Units to an em.</summary>
    internal float Size;
}
