using System.Text;
using HarfBuzzSharp;
using SkiaSharp;

namespace Engine;

/// <summary>A system font. Shapes text and provides the images of its glyphs.</summary>
sealed class FontFace
{
    const int UnitsPerEm = 1 << 14;   // the scale of all values from HarfBuzz

    readonly HarfBuzzSharp.Font _font;
    readonly Lazy<SKTypeface> _typeface;
    readonly Dictionary<uint, LetterImage?> _images = [];

    /// <summary>Vertical measurements in ems: from the baseline to the top of the letters, and from one baseline to the next.</summary>
    public readonly float Ascent, LineHeight;

    /// <summary>Whether the font's glyphs have their own colours, like emoji.</summary>
    public readonly bool IsColored;

    public FontFace(string file, bool isColored)
    {
        IsColored = isColored;
        SKData bytes = SKData.Create(file);   // maps the file into memory: a font can take up 20 MB, of which an English game needs very little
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

    /// <summary>Returns the glyph's image, or null if the glyph is blank.</summary>
    public LetterImage? GetImage(uint glyph)
    {
        if (_images.TryGetValue(glyph, out LetterImage? image))
            return image;
        bool isVisible = _font.TryGetGlyphExtents(glyph, out GlyphExtents e) && e.Width != 0;
        var inkBounds = new Box(new(ToEms(e.XBearing), ToEms(e.YBearing + e.Height)), new(ToEms(e.XBearing + e.Width), ToEms(e.YBearing)));
        return _images[glyph] = isVisible ? new(this, (ushort)glyph, inkBounds) : null;
    }

    /// <summary>Discards all images, because a new window can't use the previous window's images.</summary>
    public void ClearImages() => _images.Clear();
}
