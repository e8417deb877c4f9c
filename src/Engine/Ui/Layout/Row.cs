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
        float room = width - Padding.Size.X;
        float? even = EvenWidth(room);
        SizeRequest highest = default, all = TotalWidth;
        foreach (UiRect child in Children)
            highest = highest.Max(child.HeightFor(even ?? RequestOf(child).SizeWithin(all, room)));
        return highest + Padding.Size.Y;
    }

    void ILayout.Arrange(Vector2 size)
    {
        SizeRequest all = TotalWidth;
        Vector2 room = size - Padding.Size;
        float? even = EvenWidth(room.X);
        float left = Padding.Left + all.UnusedSpace(room.X) * Align.X;
        foreach (UiRect child in Children)
        {
            float width = even ?? RequestOf(child).SizeWithin(all, room.X), height = Stretches ? room.Y : Math.Min(child.HeightFor(width).Preferred, room.Y);
            child.Place(new(left, Padding.Bottom + (room.Y - height) * Align.Y), new(width, height));
            left += width + Spacing;
        }
    }

    SizeRequest RequestOf(UiRect child) => EqualWidths ? child.Width with { Flexible = 1 } : child.Width;

    float? EvenWidth(float room)
    {
        if (!EqualWidths)
            return null;
        float width = (room - TotalSpacing) / Math.Max(1, Children.Count);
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
            SizeRequest all = default;
            foreach (UiRect child in Children)
                all += RequestOf(child);
            return all + TotalSpacing;
        }
    }
}
