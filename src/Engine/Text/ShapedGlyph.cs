using System.Numerics;

namespace Engine;

/// <summary>A glyph and its point on the base line, in ems of its style from where its cell begins.</summary>
readonly record struct ShapedGlyph(GlyphImage Image, Vector2 Offset);
