namespace Engine;

/// <summary>The glyphs of a text at font size 1. From these, it can quickly be laid out at any size and width.</summary>
sealed class ShapedText
{
    public const char Ellipsis = '…';

    /// <summary>The maximum number of cached texts. Without a limit, a timer on screen would add a new text every frame.</summary>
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
        for (TextLine? line = GetFirstLine(); line is { } l; line = GetNextLine(l))
            Width = MathF.Max(Width, l.Width);
    }

    public static ShapedText Of(string text, bool bold)
    {
        if (Cache.TryGetValue((text, bold), out ShapedText? cached))
            return cached;
        if (Cache.Count == MaxCached)
            Cache.Remove(CacheOrder.Dequeue());
        CacheOrder.Enqueue((text, bold));
        return Cache[(text, bold)] = new Shaper(text, bold).Shape();
    }

    /// <summary>The width of the widest paragraph without wrapping.</summary>
    public float Width { get; }

    public TextCluster this[int cluster] => _clusters[cluster];
    public ReadOnlySpan<ShapedGlyph> GetGlyphs(TextCluster cluster) => _glyphs.AsSpan(cluster.Glyphs);

    public TextLine GetFirstLine(float width = float.PositiveInfinity) => GetLine(0, width);
    public TextLine? GetNextLine(TextLine line, float width = float.PositiveInfinity) => line.Next < EllipsisCluster ? GetLine(line.Next, width) : null;

    /// <summary>Returns the part of the line that fits the width together with an ellipsis.</summary>
    public TextLine Truncate(TextLine line, float width)
    {
        line = line with { Width = line.Width + _clusters[EllipsisCluster].Width, IsTruncated = true };
        while (line.End > line.First && !line.Fits(width))
            line = RemoveLastCluster(line);
        return RemoveTrailingSpaces(line);
    }

    /// <summary>Returns the line's clusters from left to right.</summary>
    public List<int> GetVisualOrder(TextLine line)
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
    TextLine GetLine(int first, float width)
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
            TextLine extended = line with { End = i + 1, Next = i + 1, Width = line.Width + cluster.Width, Size = MathF.Max(line.Size, cluster.Style.Size) };
            if (!cluster.IsSpace && i > first && !extended.Fits(width))
                return RemoveTrailingSpaces(best.End > first ? best : line);
            line = extended;
        }
    }

    TextLine RemoveTrailingSpaces(TextLine line)
    {
        while (line.End > line.First && _clusters[line.End - 1].IsSpace)
            line = RemoveLastCluster(line);
        return line;
    }

    TextLine RemoveLastCluster(TextLine line) => line with { End = line.End - 1, Width = line.Width - _clusters[line.End - 1].Width };

    [AtStart]
    static void Begin()
    {
        Cache.Clear();
        CacheOrder.Clear();
    }
}
