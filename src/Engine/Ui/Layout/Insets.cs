using System.Numerics;

namespace Engine;

/// <summary>Margins on the four sides. A single number sets all of them.</summary>
public readonly record struct Insets(float Left, float Bottom, float Right, float Top)
{
    public Insets(float horizontal, float vertical) : this(horizontal, vertical, horizontal, vertical) { }
    public static implicit operator Insets(float margin) => new(margin, margin);

    internal Vector2 Low => new(Left, Bottom);
    internal Vector2 High => new(Right, Top);
    internal Vector2 Size => Low + High;
}
