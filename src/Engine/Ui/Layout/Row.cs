using System.Numerics;

namespace Engine;

/// <summary>Places children side by side, each as high as it wants to be.</summary>
public sealed class Row : LineLayout, IContent, IArranges
{
    public Row() => Align = Spot.Left;

    /// <summary>Whether all together fill the row, equally wide as long as none of them needs more than that.</summary>
    public bool Even { get; set => Set(ref field, value); }

    Need IContent.Width => Widths + Padding.Size.X;

    Need IContent.HeightFor(float width)
    {
        float room = width - Padding.Size.X;
        float? even = EvenWidth(room);
        Need highest = default, all = Widths;
        foreach (UiRect child in Children)
            highest = highest.Beside(child.HeightFor(even ?? Wish(child).Of(all, room)));
        return highest + Padding.Size.Y;
    }

    void IArranges.Arrange(Vector2 size)
    {
        Need all = Widths;
        Vector2 room = size - Padding.Size;
        float? even = EvenWidth(room.X);
        float left = Padding.Left + all.Spare(room.X) * Align.X;
        foreach (UiRect child in Children)
        {
            float width = even ?? Wish(child).Of(all, room.X), height = Stretches ? room.Y : Math.Min(child.HeightFor(width).Wanted, room.Y);
            child.Put(new(left, Padding.Bottom + (room.Y - height) * Align.Y), new(width, height));
            left += width + Spacing;
        }
    }

    Need Wish(UiRect child) => Even ? child.Width with { Flexible = 1 } : child.Width;

    float? EvenWidth(float room)
    {
        if (!Even)
            return null;
        float width = (room - Gaps) / Math.Max(1, Children.Count);
        foreach (UiRect child in Children)
            if (child.Width.Wanted > width)
                return null;
        return width;
    }

    /// <summary>Of all children and the gaps between them.</summary>
    Need Widths
    {
        get
        {
            Need all = default;
            foreach (UiRect child in Children)
                all += Wish(child);
            return all + Gaps;
        }
    }
}
