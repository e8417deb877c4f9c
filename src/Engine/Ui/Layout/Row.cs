using System.Numerics;

namespace Engine;

/// <summary>Places children side by side, each at its preferred height.</summary>
public sealed class Row : LineLayout, IMeasurable, ILayout
{
    public Row() => Align = Anchor.Left;

    /// <summary>Whether the children fill the row with equal widths, unless one of them needs more.</summary>
    public bool EqualWidths { get; set => Set(ref field, value); }

    SizeRequest IMeasurable.Width => TotalWidth + Padding.Size.X;

    SizeRequest IMeasurable.HeightFor(float width)
    {
        float available = width - Padding.Size.X;
        float? equalWidth = GetEqualWidth(available);
        SizeRequest tallest = default, total = TotalWidth;
        foreach (UiRect child in Children)
            tallest = tallest.Max(child.HeightFor(equalWidth ?? GetRequest(child).GetSizeWithin(total, available)));
        return tallest + Padding.Size.Y;
    }

    void ILayout.Arrange(Vector2 size)
    {
        SizeRequest total = TotalWidth;
        Vector2 available = size - Padding.Size;
        float? equalWidth = GetEqualWidth(available.X);
        float left = Padding.Left + total.GetUnusedSpace(available.X) * Align.X;
        foreach (UiRect child in Children)
        {
            float width = equalWidth ?? GetRequest(child).GetSizeWithin(total, available.X), height = Stretches ? available.Y : Math.Min(child.HeightFor(width).Preferred, available.Y);
            child.Place(new(left, Padding.Bottom + (available.Y - height) * Align.Y), new(width, height));
            left += width + Spacing;
        }
    }

    SizeRequest GetRequest(UiRect child) => EqualWidths ? child.Width with { Flexible = 1 } : child.Width;

    float? GetEqualWidth(float available)
    {
        if (!EqualWidths)
            return null;
        float width = (available - TotalSpacing) / Math.Max(1, Children.Count);
        foreach (UiRect child in Children)
            if (child.Width.Preferred > width)
                return null;
        return width;
    }

    /// <summary>The total width of all children, including the spacing between them.</summary>
    SizeRequest TotalWidth
    {
        get
        {
            SizeRequest total = default;
            foreach (UiRect child in Children)
                total += GetRequest(child);
            return total + TotalSpacing;
        }
    }
}
