namespace Engine;

/// <summary>A line of shaped text, from cluster First (inclusive) to End (exclusive). Next is where the next line starts, and Size is the line's largest font size.</summary>
readonly record struct TextLine(int First, int End, int Next, float Width, float Size)
{
    /// <summary>Keeps rounding errors from breaking a line that just fits.</summary>
    const float Tolerance = 1e-3f;

    /// <summary>Whether the line ends in an ellipsis.</summary>
    public bool IsTruncated { get; init; }

    public bool Fits(float width) => Width <= width + Tolerance;
}
