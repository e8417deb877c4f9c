using System.Numerics;

namespace Engine;

/// <summary>Places its object's active children one after the other.</summary>
public abstract class LineLayout : LayoutComponent
{
    public Insets Padding { get; set => Set(ref field, value); }
    public float Spacing { get; set => Set(ref field, value); }

    /// <summary>Where the children stand in room that none of them takes, and across the line where they don't stretch.</summary>
    public Vector2 Align { get; set => Set(ref field, value); }

    /// <summary>Whether each fills the line from side to side.</summary>
    public bool Stretches { get; set => Set(ref field, value); }

    private protected LayoutChildren Children => new(Object.Children);
    private protected float TotalSpacing => Math.Max(0, Children.Count - 1) * Spacing;
}
