using System.Numerics;

namespace Engine;

/// <summary>Places children side by side, each as high as it wants to be.</summary>
public sealed class Row : LineLayout, IContent, IArranges
{
    public Row() => Align = Spot.Left;

    Need IContent.Width => Widths + Padding.Size.X;

    Need IContent.HeightFor(float width)
    {
        Need highest = default, all = Widths;
        foreach (UiRect child in Children) highest = highest.Beside(child.HeightFor(child.Width.Of(all, width - Padding.Size.X)));
        return highest + Padding.Size.Y;
    }

    void IArranges.Arrange(Vector2 size)
    {
        Need all = Widths;
        Vector2 room = size - Padding.Size;
        float left = Padding.Left + all.Spare(room.X) * Align.X;
        foreach (UiRect child in Children)
        {
            float width = child.Width.Of(all, room.X), height = Stretches ? room.Y : Math.Min(child.HeightFor(width).Wanted, room.Y);
            child.Put(new(left, Padding.Bottom + (room.Y - height) * Align.Y), new(width, height));
            left += width + Spacing;
        }
    }

    /// <summary>Of all children and the gaps between them.</summary>
    Need Widths
    {
        get
        {
            Need all = default;
            foreach (UiRect child in Children) all += child.Width;
            return all + Gaps;
        }
    }
}
