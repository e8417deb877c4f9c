using System.Numerics;
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>Lays out and measures text. Used by labels, text in the world and debug drawing.</summary>
public sealed class TextBlock
{
    readonly List<Glyph> _glyphs = [];
    ShapedText? _shaped;
    bool _isLaidOut;
    float _renderedScale;
    float? _height;

    public string Text
    {
        get;
        set
        {
            if (TrySet(ref field, value))
                _shaped = null;
        }
    } = "";

    public float FontSize { get; set => TrySet(ref field, value); } = 22;

    public bool Bold
    {
        get;
        set
        {
            if (TrySet(ref field, value))
                _shaped = null;
        }
    }

    public bool Wraps { get; set => TrySet(ref field, value); }
    public bool Truncates { get; set => TrySet(ref field, value); }
    public TextAlign Align { get; set => TrySet(ref field, value); }
    public Color Color { get; set => TrySet(ref field, value); } = Color.White;

    /// <summary>The space available to the text. Lines wrap at its width, and truncated text ends after the last line that fits.</summary>
    public Vector2 MaxSize { get; set => TrySet(ref field, value); } = new(float.PositiveInfinity);

    /// <summary>The width without wrapping. Up to date as soon as the text is set.</summary>
    public float Width => Shaped.Width * FontSize;
    public float Height => _height ??= HeightFor(MaxSize.X);

    public float HeightFor(float width)
    {
        float height = 0, lineWidth = GetMaxLineWidth(width);
        for (TextLine? line = Shaped.GetFirstLine(lineWidth); line is { } l; line = Shaped.GetNextLine(l, lineWidth))
            height += GetLineHeight(l);
        return height;
    }

    /// <summary>The glyphs of the current layout. They can be modified, but the next layout replaces them.</summary>
    public Span<Glyph> Glyphs
    {
        get
        {
            if (!_isLaidOut)
                LayOut();
            return CollectionsMarshal.AsSpan(_glyphs);
        }
    }

    /// <summary>Discards the layout, including any changes made to the glyphs.</summary>
    public void Invalidate() => _isLaidOut = false;

    /// <summary>Draws the text. `transform` converts the block's units to world space.</summary>
    public void Draw(IRenderer renderer, in Matrix3x2 transform, Color tint, Shader? shader = null, ShaderValues? values = null)
    {
        Span<Vertex> corners = stackalloc Vertex[4];
        foreach (Glyph glyph in GetRenderedGlyphs(MathF.Sqrt(MathF.Abs((transform * renderer.View).GetDeterminant()))))
        {
            (uint color, Box area) = ((glyph.Color * tint).Packed, glyph.Area);
            corners[0] = new(Vector2.Transform(glyph.BottomLeft, transform), color, area.Low);
            corners[1] = new(Vector2.Transform(glyph.TopLeft, transform), color, new(area.Low.X, area.High.Y));
            corners[2] = new(Vector2.Transform(glyph.TopRight, transform), color, area.High);
            corners[3] = new(Vector2.Transform(glyph.BottomRight, transform), color, new(area.High.X, area.Low.Y));
            renderer.Use(glyph.Texture, shader, values);
            renderer.DrawQuads(corners);
        }
    }

    /// <summary>Returns the glyphs with textures that are sharp at the given scale.</summary>
    internal Span<Glyph> GetRenderedGlyphs(float pixelsPerUnit)
    {
        Span<Glyph> glyphs = Glyphs;
        if (pixelsPerUnit == _renderedScale)
            return glyphs;
        foreach (ref Glyph glyph in glyphs)
            (glyph.Texture, glyph.Area) = glyph.Image.GetTexture(glyph.Size * pixelsPerUnit);
        _renderedScale = pixelsPerUnit;
        return glyphs;
    }

    internal float LineHeight => Font.LineHeight * FontSize;

    /// <summary>Returns the caret position before the character at this index: the line, and the distance from the line's left end.</summary>
    /// <param name="isAtLineEnd">Whether the caret is at the end of the line instead of the start of the next one, if a word is broken at this index.</param>
    internal (int Line, float Left) GetCaret(int index, bool isAtLineEnd = false)
    {
        int within = isAtLineEnd ? index - 1 : index;
        (int lineIndex, TextLine line) = Lines(MaxSize.X).Index().Last(line => line.Index == 0 || Shaped[line.Item.First].Index <= within);
        return (lineIndex, GetCarets(line).Last(caret => caret.Index <= index).X);
    }

    /// <summary>Returns all caret positions in a line, in text order.</summary>
    internal List<CaretPosition> GetCarets(int lineIndex)
    {
        List<TextLine> lines = [.. Lines(MaxSize.X)];
        return GetCarets(lines[Math.Clamp(lineIndex, 0, lines.Count - 1)]);
    }

    ShapedText Shaped => _shaped ??= ShapedText.Of(Text, Bold);
    FontFace Font => Fonts.GetDefault(Bold);

    IEnumerable<TextLine> Lines(float width)
    {
        float lineWidth = GetMaxLineWidth(width);
        for (TextLine? line = Shaped.GetFirstLine(lineWidth); line is { } l; line = Shaped.GetNextLine(l, lineWidth))
            yield return l;
    }

    /// <summary>Returns the caret positions before each character and at the end of the line. They include the spaces at a line break, which extend past the line's end.</summary>
    List<CaretPosition> GetCarets(TextLine line)
    {
        var carets = new CaretPosition[line.Next - line.First];
        float left = Shaped[line.First].IsParagraphRtl ? -FontSize * Enumerable.Range(line.End, line.Next - line.End).Sum(space => Shaped[space].Width) : 0;
        foreach (int i in Shaped.GetVisualOrder(line with { End = line.Next }))
        {
            TextCluster cluster = Shaped[i];
            float right = left + cluster.Width * FontSize;
            carets[i - line.First] = cluster.Level == 1 ? new(cluster.Index, right, left) : new(cluster.Index, left, right);
            left = right;
        }
        return line.End < line.Next ? [.. carets] : [.. carets, new(Shaped[line.Next].Index, carets[^1].EndX, carets[^1].EndX, IsAtLineEnd: true)];
    }

    float GetLineHeight(TextLine line) => line.Size * LineHeight;
    float GetMaxLineWidth(float width) => Wraps ? width / FontSize : float.PositiveInfinity;

    bool TrySet<T>(ref T field, T value)
    {
        if (!Property.TrySet(ref field, value))
            return false;
        (_isLaidOut, _height) = (false, null);
        return true;
    }

    void LayOut()
    {
        (_isLaidOut, _renderedScale) = (true, 0);
        _glyphs.Clear();
        float top = 0, lineWidth = GetMaxLineWidth(MaxSize.X);
        int lineIndex = 0;
        for (TextLine? next = Shaped.GetFirstLine(lineWidth); next is { } line; lineIndex++)
        {
            next = Shaped.GetNextLine(line, lineWidth);
            float bottom = top + GetLineHeight(line);
            bool isLast = Truncates && next is { } lineBelow && bottom + GetLineHeight(lineBelow) > MaxSize.Y;
            if (isLast || Truncates && !line.Fits(MaxSize.X / FontSize))
                line = Shaped.Truncate(line, MaxSize.X / FontSize);
            AddLine(line, lineIndex, top);
            if (isLast)
                break;
            top = bottom;
        }
    }

    void AddLine(TextLine line, int lineIndex, float top)
    {
        float left = Align == TextAlign.Left ? 0 : (float.IsFinite(MaxSize.X) ? MaxSize.X : Width) - line.Width * FontSize;
        var pen = new Vector2(Align == TextAlign.Center ? left / 2 : left, -top - Font.Ascent * line.Size * FontSize);
        foreach (int i in Shaped.GetVisualOrder(line))
        {
            TextCluster cluster = Shaped[i];
            foreach (ShapedGlyph glyph in Shaped.GetGlyphs(cluster))
                _glyphs.Add(CreateGlyph(glyph, cluster, pen, lineIndex));
            pen.X += cluster.Width * FontSize;
        }
    }

    Glyph CreateGlyph(ShapedGlyph glyph, TextCluster cluster, Vector2 pen, int line)
    {
        float size = FontSize * cluster.Style.Size;
        Vector2 low = pen + (glyph.Offset + glyph.Image.Bounds.Low) * size, high = pen + (glyph.Offset + glyph.Image.Bounds.High) * size;
        Color color = glyph.Image.IsColored ? Color.White.Faded(Color.A) : cluster.Style.Color?.Faded(Color.A) ?? Color;
        return new(low, new(low.X, high.Y), high, new(high.X, low.Y), color, cluster.Index, line) { Image = glyph.Image, Size = size };
    }
}
