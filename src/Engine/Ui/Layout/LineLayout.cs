using System.Numerics;

namespace Engine;

/// <summary>Places the active children of its object one after another.</summary>
public abstract class LineLayout : LayoutComponent
{
    public Insets Padding { get; set => Set(ref field, value); }
    public float Spacing { get; set => Set(ref field, value); }

    /// <summary>How children are aligned in any unused space along the line, and across the line if they don't stretch.</summary>
    public Vector2 Align { get; set => Set(ref field, value); }

    /// <summary>Whether children stretch across the line, to a row's full height or a column's full width.</summary>
    public bool Stretches { get; set => Set(ref field, value); }

    private protected LayoutChildren Children => new(Object.Children);
    private protected float TotalSpacing => Math.Max(0, Children.Count - 1) * Spacing;
}
