using System.Text;
using HarfBuzzSharp;
using SkiaSharp;

namespace Engine;

/// <summary>A font of the system: it finds the glyphs of a text and draws them.</summary>
sealed class FontFace
{
    /// <summary>Units to an em in all that HarfBuzz says.</summary>
    const int UnitsPerEm = 1 << 14;

    readonly HarfBuzzSharp.Font _font;
    readonly Lazy<SKTypeface> _typeface;
    readonly Dictionary<uint, LetterImage?> _images = [];

    /// <summary>Above the base line, and from line to line, in ems.</summary>
    public readonly float Ascent, LineHeight;

    /// <summary>Its glyphs have colours of their own.</summary>
    public readonly bool IsColored;

    public FontFace(string file, bool isColored)
    {
        IsColored = isColored;
        SKData bytes = SKData.Create(file);   // the system brings in what is looked at: a font may have 20 MB, of which a game in English needs next to nothing
        using var blob = new Blob(bytes.Data, (int)bytes.Size, MemoryMode.ReadOnly, bytes.Dispose);
        using var face = new Face(blob, 0);
        _font = new(face);
        _font.SetFunctionsOpenType();
        _font.SetScale(UnitsPerEm, UnitsPerEm);
        _font.TryGetHorizontalFontExtents(out FontExtents extents);
        Ascent = extents.Ascender / (float)UnitsPerEm;
        LineHeight = (extents.Ascender - extents.Descender + extents.LineGap) / (float)UnitsPerEm;
        _typeface = new(() => SKTypeface.FromFile(file));
    }

    public SKTypeface Typeface => _typeface.Value;
    public bool HasGlyph(Rune rune) => _font.TryGetNominalGlyph(rune.Value, out _);
    public void Shape(HarfBuzzSharp.Buffer text) => _font.Shape(text);
    public static float ToEms(int units) => units / (float)UnitsPerEm;

    /// <summary>Null for a blank.</summary>
    public LetterImage? ImageOf(uint glyph)
    {
        if (_images.TryGetValue(glyph, out LetterImage? letter))
            return letter;
        bool isSeen = _font.TryGetGlyphExtents(glyph, out GlyphExtents e) && e.Width != 0;
        var ink = new Box(new(ToEms(e.XBearing), ToEms(e.YBearing + e.Height)), new(ToEms(e.XBearing + e.Width), ToEms(e.YBearing)));
        return _images[glyph] = isSeen ? new(this, (ushort)glyph, ink) : null;
    }

    /// <summary>Letters are drawn anew: another window doesn't have their pictures.</summary>
    public void ClearImages() => _images.Clear();
}
