namespace Engine;

/// <summary>The smallest unit of shaped text: a character with its accents, or several characters drawn as one.</summary>
readonly record struct TextCluster
{
    /// <summary>The character's index in the text without tags, or −1 for an icon.</summary>
    public int Index { get; init; }
    public required TextStyle Style { get; init; }

    /// <summary>The width in ems of the surrounding text.</summary>
    public float Width { get; init; }

    /// <summary>The cluster's range in the text's glyphs.</summary>
    public Range Glyphs { get; init; }

    /// <summary>The direction of the cluster, and that of its paragraph. See <see cref="BidiLevels"/>.</summary>
    public byte Level { get; init; }
    public bool IsParagraphRtl { get; init; }

    public bool IsSpace { get; init; }
    public bool EndsParagraph { get; init; }
    public bool CanStartLine { get; init; }
}
