using System.Numerics;

namespace Engine;

/// <summary>What has a size of its own: a text, a row, a column.</summary>
interface IContent { float WantedWidth { get; } float HeightFor(float width); }

/// <summary>What places the children of its object.</summary>
interface IArranges : IContent { void Arrange(Vector2 size); }

/// <summary>A component whose values move rectangles: each of them is written through Set.</summary>
public abstract class LayoutPart : Component
{
    private protected void Set<T>(ref T field, T value) { field = value; Changed(); }
    private protected void Changed() { if (HasObject) Object.Rect?.Changed(); }
}

public sealed class LayoutSize : LayoutPart
{
    public Vector2 Wanted { get; set => Set(ref field, value); }
    public float Flexible { get; set => Set(ref field, value); }
}

public sealed class FitContent : LayoutPart
{
    public bool Width { get; set => Set(ref field, value); }
    public bool Height { get; set => Set(ref field, value); } = true;
}
