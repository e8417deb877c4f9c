using System.Text;
using HarfBuzzSharp;
using SkiaSharp;

namespace Engine;

/// <summary>A font of the system: it finds the glyphs of a text and draws them.</summary>
sealed class FontFace
{
    /// <summary>Units to an em in all that HarfBuzz says.</summary>
    const int Fineness = 1 << 14;

    readonly HarfBuzzSharp.Font _font;
    readonly Lazy<SKTypeface> _drawn;
    readonly Dictionary<uint, LetterShape?> _letters = [];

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
        _font.SetScale(Fineness, Fineness);
        _font.TryGetHorizontalFontExtents(out FontExtents extents);
        Ascent = extents.Ascender / (float)Fineness;
        LineHeight = (extents.Ascender - extents.Descender + extents.LineGap) / (float)Fineness;
        _drawn = new(() => SKTypeface.FromFile(file));
    }

    public SKTypeface Drawn => _drawn.Value;
    public bool Has(Rune rune) => _font.TryGetNominalGlyph(rune.Value, out _);
    public void Shape(HarfBuzzSharp.Buffer text) => _font.Shape(text);
    public static float Ems(int units) => units / (float)Fineness;

    /// <summary>Null for a blank.</summary>
    public LetterShape? Letter(uint glyph)
    {
        if (_letters.TryGetValue(glyph, out LetterShape? letter))
            return letter;
        bool isSeen = _font.TryGetGlyphExtents(glyph, out GlyphExtents e) && e.Width != 0;
        var ink = new Box(new(Ems(e.XBearing), Ems(e.YBearing + e.Height)), new(Ems(e.XBearing + e.Width), Ems(e.YBearing)));
        return _letters[glyph] = isSeen ? new(this, (ushort)glyph, ink) : null;
    }

    /// <summary>Letters are drawn anew: another window doesn't have their pictures.</summary>
    public void Forget() => _letters.Clear();
}
