using System.Numerics;
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>A text laid out: its glyphs, width and height. Labels, texts in the world and the pen show it.</summary>
public sealed class TextBlock
{
    readonly List<Glyph> _glyphs = [];
    ShapedText? _shaped;
    bool _isLaidOut;
    float _sharpAt;
    float? _height;

    public string Text
    {
        get;
        set
        {
            if (Change(ref field, value))
                _shaped = null;
        }
    } = "";

    public float FontSize { get; set => Change(ref field, value); } = 22;

    public bool Bold
    {
        get;
        set
        {
            if (Change(ref field, value))
                _shaped = null;
        }
    }

    public bool Wraps { get; set => Change(ref field, value); }
    public bool Shortens { get; set => Change(ref field, value); }
    public TextAlign Align { get; set => Change(ref field, value); }
    public Color Color { get; set => Change(ref field, value); } = Color.White;

    /// <summary>What it may fill: lines wrap at its width. A text that shortens is cut at its width and after the last line that it holds.</summary>
    public Vector2 Room { get; set => Change(ref field, value); } = new(float.PositiveInfinity);

    /// <summary>Of the text in one line; right as soon as the text is set.</summary>
    public float Width => Shaped.Width * FontSize;
    public float Height => _height ??= HeightFor(Room.X);

    public float HeightFor(float width)
    {
        float height = 0, room = LineRoom(width);
        for (TextLine? line = Shaped.FirstLine(room); line is { } l; line = Shaped.LineAfter(l, room))
            height += HeightOf(l);
        return height;
    }

    /// <summary>To read and write until the next layout.</summary>
    public Span<Glyph> Glyphs
    {
        get
        {
            if (!_isLaidOut)
                LayOut();
            return CollectionsMarshal.AsSpan(_glyphs);
        }
    }

    /// <summary>The glyphs are laid out anew, without what was written into them.</summary>
    public void Changed() => _isLaidOut = false;

    /// <summary>'place' takes the block's units to those of the picture.</summary>
    public void Draw(IPainter painter, in Matrix3x2 place, Color tint, Shader? shader = null, Values? values = null)
    {
        Span<Vertex> corners = stackalloc Vertex[4];
        foreach (Glyph glyph in GlyphsAt(MathF.Sqrt(MathF.Abs((place * painter.View).GetDeterminant()))))
        {
            (uint color, Box area) = ((glyph.Color * tint).Packed, glyph.Area);
            corners[0] = new(Vector2.Transform(glyph.BottomLeft, place), color, area.Low);
            corners[1] = new(Vector2.Transform(glyph.TopLeft, place), color, new(area.Low.X, area.High.Y));
            corners[2] = new(Vector2.Transform(glyph.TopRight, place), color, area.High);
            corners[3] = new(Vector2.Transform(glyph.BottomRight, place), color, new(area.High.X, area.Low.Y));
            painter.Use(glyph.Texture, shader, values);
            painter.Quads(corners);
        }
    }

    /// <summary>The glyphs with the textures and areas that are sharp at so many pixels a unit.</summary>
    internal Span<Glyph> GlyphsAt(float pixels)
    {
        Span<Glyph> glyphs = Glyphs;
        if (pixels == _sharpAt)
            return glyphs;
        foreach (ref Glyph glyph in glyphs)
            (glyph.Texture, glyph.Area) = glyph.Shape.At(glyph.Size * pixels);
        _sharpAt = pixels;
        return glyphs;
    }

    internal float LineHeight => Font.LineHeight * FontSize;

    /// <summary>Where a caret stands before the character of this index: in which line, and how far from its left end.</summary>
    /// <param name="endsLine">Where a line is broken within a word, it stands behind the last character there, not before the first of the next line.</param>
    internal (int Line, float Left) CaretAt(int index, bool endsLine = false)
    {
        int within = endsLine ? index - 1 : index;
        (int number, TextLine line) = Lines(Room.X).Index().Last(line => line.Index == 0 || Shaped[line.Item.First].Index <= within);
        return (number, Carets(line).Last(caret => caret.Index <= index).Left);
    }

    /// <summary>All places for a caret in a line, in the order of the text.</summary>
    internal List<CaretPlace> CaretsIn(int number)
    {
        List<TextLine> lines = [.. Lines(Room.X)];
        return Carets(lines[Math.Clamp(number, 0, lines.Count - 1)]);
    }

    ShapedText Shaped => _shaped ??= ShapedText.Of(Text, Bold);
    FontFace Font => Fonts.First(Bold);

    IEnumerable<TextLine> Lines(float width)
    {
        float room = LineRoom(width);
        for (TextLine? line = Shaped.FirstLine(room); line is { } l; line = Shaped.LineAfter(l, room))
            yield return l;
    }

    /// <summary>Before each character, also before the spaces at which the line was broken, which hang over its end; and at its end.</summary>
    List<CaretPlace> Carets(TextLine line)
    {
        var carets = new CaretPlace[line.Next - line.First];
        float left = Shaped[line.First].IsLeftwards ? -FontSize * Enumerable.Range(line.End, line.Next - line.End).Sum(space => Shaped[space].Width) : 0;
        foreach (int i in Shaped.FromLeft(line with { End = line.Next }))
        {
            Cell cell = Shaped[i];
            float right = left + cell.Width * FontSize;
            carets[i - line.First] = cell.Level == 1 ? new(cell.Index, right, left) : new(cell.Index, left, right);
            left = right;
        }
        return line.End < line.Next ? [.. carets] : [.. carets, new(Shaped[line.Next].Index, carets[^1].Behind, carets[^1].Behind, EndsLine: true)];
    }

    float HeightOf(TextLine line) => line.Size * LineHeight;
    float LineRoom(float width) => Wraps ? width / FontSize : float.PositiveInfinity;

    bool Change<T>(ref T field, T value)
    {
        if (!Property.Change(ref field, value))
            return false;
        (_isLaidOut, _height) = (false, null);
        return true;
    }

    void LayOut()
    {
        (_isLaidOut, _sharpAt) = (true, 0);
        _glyphs.Clear();
        float top = 0, room = LineRoom(Room.X);
        int number = 0;
        for (TextLine? next = Shaped.FirstLine(room); next is { } line; number++)
        {
            next = Shaped.LineAfter(line, room);
            float bottom = top + HeightOf(line);
            bool isLast = Shortens && next is { } below && bottom + HeightOf(below) > Room.Y;
            if (isLast || Shortens && !line.Fits(Room.X / FontSize))
                line = Shaped.Shortened(line, Room.X / FontSize);
            Place(line, number, top);
            if (isLast)
                break;
            top = bottom;
        }
    }

    void Place(TextLine line, int number, float top)
    {
        float left = Align == TextAlign.Left ? 0 : (float.IsFinite(Room.X) ? Room.X : Width) - line.Width * FontSize;
        var pen = new Vector2(Align == TextAlign.Center ? left / 2 : left, -top - Font.Ascent * line.Size * FontSize);
        foreach (int i in Shaped.FromLeft(line))
        {
            Cell cell = Shaped[i];
            foreach (ShapedGlyph glyph in Shaped.GlyphsOf(cell))
                _glyphs.Add(Put(glyph, cell, pen, number));
            pen.X += cell.Width * FontSize;
        }
    }

    Glyph Put(ShapedGlyph glyph, Cell cell, Vector2 pen, int line)
    {
        float size = FontSize * cell.Style.Size;
        Vector2 low = pen + (glyph.At + glyph.Shape.Bounds.Low) * size, high = pen + (glyph.At + glyph.Shape.Bounds.High) * size;
        Color color = glyph.Shape.IsColored ? Color.White.Faded(Color.A) : cell.Style.Color?.Faded(Color.A) ?? Color;
        return new(low, new(low.X, high.Y), high, new(high.X, low.Y), color, cell.Index, line) { Shape = glyph.Shape, Size = size };
    }
}
