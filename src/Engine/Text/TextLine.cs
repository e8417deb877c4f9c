namespace Engine;

/// <summary>A line of a shaped text: its cells from First up to End, and where the next line begins. Size is that of its largest letters.</summary>
readonly record struct TextLine(int First, int End, int Next, float Width, float Size)
{
    /// <summary>So that a rounding doesn't break a line that has exactly the room it needs.</summary>
    const float Tolerance = 1e-3f;

    /// <summary>Dots follow its last cell.</summary>
    public bool IsTruncated { get; init; }

    public bool Fits(float width) => Width <= width + Tolerance;
}
