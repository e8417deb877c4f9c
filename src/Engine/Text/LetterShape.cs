namespace Engine;

/// <summary>A glyph of a font, drawn for the sizes at which it is shown.</summary>
sealed class LetterShape(Box ink) : GlyphShape(ink.Grown(Margin))
{
    /// <summary>Clear room around it, so that its soft edges aren't cut off.</summary>
    const float Margin = 0.05f;
}
