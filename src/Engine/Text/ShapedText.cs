namespace Engine;

/// <summary>A text's glyphs at font size 1. Laying them out at any size and width is then just a matter of adding up numbers.</summary>
sealed class ShapedText
{
    public const char Ellipsis = '…';

    /// <summary>Limited because timers create a new text every frame.</summary>
    const int MaxCached = 512;

    static readonly Dictionary<(string, bool), ShapedText> Cache = [];
    static readonly Queue<(string, bool)> CacheOrder = [];
    static readonly List<int> VisualOrder = [];

    readonly TextCluster[] _clusters;
    readonly ShapedGlyph[] _glyphs;

    /// <summary>Expects the clusters in text order. Each paragraph must end with a cluster that marks its end, and the last one must contain only the ellipsis.</summary>
    public ShapedText(TextCluster[] clusters, ShapedGlyph[] glyphs)
    {
        (_clusters, _glyphs) = (clusters, glyphs);
        clusters[EllipsisCluster] = clusters[EllipsisCluster] with { Index = -1 };
        for (TextLine? line = FirstLine(); line is { } l; line = LineAfter(l))
            Width = MathF.Max(Width, l.Width);
    }

    public static ShapedText Of(string text, bool bold)
    {
        if (Cache.TryGetValue((text, bold), out ShapedText? known))
            return known;
        if (Cache.Count == MaxCached)
            Cache.Remove(CacheOrder.Dequeue());
        CacheOrder.Enqueue((text, bold));
        return Cache[(text, bold)] = new Shaper(text, bold).Shape();
    }

    /// <summary>The width of the widest paragraph without wrapping.</summary>
    public float Width { get; }

    public TextCluster this[int cluster] => _clusters[cluster];
    public ReadOnlySpan<ShapedGlyph> GlyphsOf(TextCluster cluster) => _glyphs.AsSpan(cluster.Glyphs);

    public TextLine FirstLine(float width = float.PositiveInfinity) => LineFrom(0, width);
    public TextLine? LineAfter(TextLine line, float width = float.PositiveInfinity) => line.Next < EllipsisCluster ? LineFrom(line.Next, width) : null;

    /// <summary>Returns as much of the line as fits the width together with an ellipsis.</summary>
    public TextLine Truncated(TextLine line, float width)
    {
        line = line with { Width = line.Width + _clusters[EllipsisCluster].Width, IsTruncated = true };
        while (line.End > line.First && !line.Fits(width))
            line = WithoutLast(line);
        return WithoutLastSpaces(line);
    }

    /// <summary>Returns the line's clusters from left to right.</summary>
    public List<int> InVisualOrder(TextLine line)
    {
        VisualOrder.Clear();
        for (int i = line.First; i < line.End; i++)
            VisualOrder.Add(i);
        if (line.IsTruncated)
            VisualOrder.Add(EllipsisCluster);
        int paragraph = _clusters[line.First].IsParagraphRtl ? 1 : 0;
        for (int level = 2; level > 0; level--)
            for (int i = 0; i < VisualOrder.Count; i++)
            {
                int end = i;
                while (end < VisualOrder.Count && (VisualOrder[end] == EllipsisCluster ? paragraph : _clusters[VisualOrder[end]].Level) >= level)
                    end++;
                VisualOrder.Reverse(i, end - i);
                i = end;
            }
        return VisualOrder;
    }

    int EllipsisCluster => _clusters.Length - 2;

    /// <summary>Returns the rest of the paragraph, or as much of it as fits the width.</summary>
    TextLine LineFrom(int first, float width)
    {
        var line = new TextLine(first, first, first, 0, 0);
        TextLine best = line;
        for (int i = first; ; i++)
        {
            TextCluster cluster = _clusters[i];
            if (cluster.EndsParagraph)
                return line with { Next = i + 1, Size = i == first ? cluster.Style.Size : line.Size };
            if (cluster.CanStartLine)
                best = line;
            TextLine longer = line with { End = i + 1, Next = i + 1, Width = line.Width + cluster.Width, Size = MathF.Max(line.Size, cluster.Style.Size) };
            if (!cluster.IsSpace && i > first && !longer.Fits(width))
                return WithoutLastSpaces(best.End > first ? best : line);
            line = longer;
        }
    }

    TextLine WithoutLastSpaces(TextLine line)
    {
        while (line.End > line.First && _clusters[line.End - 1].IsSpace)
            line = WithoutLast(line);
        return line;
    }

    TextLine WithoutLast(TextLine line) => line with { End = line.End - 1, Width = line.Width - _clusters[line.End - 1].Width };

    [AtStart]
    static void Begin()
    {
        Cache.Clear();
        CacheOrder.Clear();
    }
}
