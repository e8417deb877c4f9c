using System.Numerics;

namespace Engine;

/// <summary>A glyph and its offset from the start of its cluster on the baseline, in ems of its style.</summary>
readonly record struct ShapedGlyph(GlyphImage Image, Vector2 Offset);
