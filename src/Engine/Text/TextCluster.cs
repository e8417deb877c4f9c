namespace Engine;

/// <summary>The smallest piece of a text that stands for itself: a character with its accents, or a few that are drawn as one.</summary>
readonly record struct TextCluster
{
    /// <summary>The place of its character in the text without tags; -1 for an icon.</summary>
    public int Index { get; init; }
    public required TextStyle Style { get; init; }

    /// <summary>In ems of the text around it.</summary>
    public float Width { get; init; }

    /// <summary>Its part of the text's glyphs.</summary>
    public Range Glyphs { get; init; }

    /// <summary>As Directions tells them: of the cell, and of its whole paragraph.</summary>
    public byte Level { get; init; }
    public bool IsParagraphRtl { get; init; }

    public bool IsSpace { get; init; }
    public bool EndsParagraph { get; init; }

    /// <summary>A new line may begin with it.</summary>
    public bool CanStartLine { get; init; }
}
