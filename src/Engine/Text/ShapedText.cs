namespace Engine;

/// <summary>A text as its fonts draw it, at size 1. Laying it out at any size and width only adds numbers up.</summary>
sealed class ShapedText
{
    /// <summary>What stands for the rest of a shortened text.</summary>
    public const char Dots = '…';

    /// <summary>Timers make a new text every frame, so only the last ones stay.</summary>
    const int Kept = 512;

    static readonly Dictionary<(string, bool), ShapedText> Known = [];
    static readonly Queue<(string, bool)> Oldest = [];
    static readonly List<int> Seen = [];

    readonly Cell[] _cells;
    readonly ShapedGlyph[] _glyphs;

    /// <summary>The cells are in the order of the text. Every paragraph ends with one of its own, and the last paragraph is nothing but the dots.</summary>
    public ShapedText(Cell[] cells, ShapedGlyph[] glyphs)
    {
        (_cells, _glyphs) = (cells, glyphs);
        cells[DotsCell] = cells[DotsCell] with { Index = -1 };
        for (TextLine? line = FirstLine(); line is { } l; line = LineAfter(l))
            Width = MathF.Max(Width, l.Width);
    }

    public static ShapedText Of(string text, bool bold)
    {
        if (Known.TryGetValue((text, bold), out ShapedText? known))
            return known;
        if (Known.Count == Kept)
            Known.Remove(Oldest.Dequeue());
        Oldest.Enqueue((text, bold));
        return Known[(text, bold)] = new Shaper(text, bold).Shape();
    }

    /// <summary>Of its widest paragraph in one line.</summary>
    public float Width { get; }

    public Cell this[int cell] => _cells[cell];
    public ReadOnlySpan<ShapedGlyph> GlyphsOf(Cell cell) => _glyphs.AsSpan(cell.Glyphs);

    public TextLine FirstLine(float width = float.PositiveInfinity) => LineFrom(0, width);
    public TextLine? LineAfter(TextLine line, float width = float.PositiveInfinity) => line.Next < DotsCell ? LineFrom(line.Next, width) : null;

    /// <summary>As much of the line as the width holds, with the dots.</summary>
    public TextLine Shortened(TextLine line, float width)
    {
        line = line with { Width = line.Width + _cells[DotsCell].Width, IsCut = true };
        while (line.End > line.First && !line.Fits(width))
            line = WithoutLast(line);
        return WithoutLastSpaces(line);
    }

    /// <summary>The line's cells from left to right.</summary>
    public List<int> FromLeft(TextLine line)
    {
        Seen.Clear();
        for (int i = line.First; i < line.End; i++)
            Seen.Add(i);
        if (line.IsCut)
            Seen.Add(DotsCell);
        int paragraph = _cells[line.First].IsLeftwards ? 1 : 0;
        for (int level = 2; level > 0; level--)
            for (int i = 0; i < Seen.Count; i++)
            {
                int end = i;
                while (end < Seen.Count && (Seen[end] == DotsCell ? paragraph : _cells[Seen[end]].Level) >= level)
                    end++;
                Seen.Reverse(i, end - i);
                i = end;
            }
        return Seen;
    }

    int DotsCell => _cells.Length - 2;

    /// <summary>Up to the paragraph's end, or as much of it as the width holds.</summary>
    TextLine LineFrom(int first, float width)
    {
        var line = new TextLine(first, first, first, 0, 0);
        TextLine best = line;
        for (int i = first; ; i++)
        {
            Cell cell = _cells[i];
            if (cell.EndsParagraph)
                return line with { Next = i + 1, Size = i == first ? cell.Style.Size : line.Size };
            if (cell.MayBegin)
                best = line;
            TextLine longer = line with { End = i + 1, Next = i + 1, Width = line.Width + cell.Width, Size = MathF.Max(line.Size, cell.Style.Size) };
            if (!cell.IsSpace && i > first && !longer.Fits(width))
                return WithoutLastSpaces(best.End > first ? best : line);
            line = longer;
        }
    }

    TextLine WithoutLastSpaces(TextLine line)
    {
        while (line.End > line.First && _cells[line.End - 1].IsSpace)
            line = WithoutLast(line);
        return line;
    }

    TextLine WithoutLast(TextLine line) => line with { End = line.End - 1, Width = line.Width - _cells[line.End - 1].Width };

    [AtStart]
    static void Begin()
    {
        Known.Clear();
        Oldest.Clear();
    }
}
