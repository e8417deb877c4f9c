using System.Numerics;

namespace Engine;

/// <summary>Places children in cells of one size: from the top left, as many side by side as fit.</summary>
public sealed class Grid : LayoutPart, IContent, IArranges
{
    /// <summary>Sums of sizes miss a round number by a hair; without this, a cell that just fits would sometimes go to the next line.</summary>
    const float Hair = 0.01f;

    public Vector2 Cell { get; set => Set(ref field, value); } = new(100);
    public Insets Padding { get; set => Set(ref field, value); }
    public Vector2 Spacing { get; set => Set(ref field, value); }

    /// <summary>Where the block of cells stands in the room that is left.</summary>
    public Vector2 Align { get; set => Set(ref field, value); } = Spot.TopLeft;

    LayoutChildren Children => new(Object.Children);

    Need IContent.Width => new Need(Cell.X, Length(Children.Count, 0)) + Padding.Size.X;

    Need IContent.HeightFor(float width)
    {
        int count = Children.Count;
        return Need.Fixed(Length(Lines(count, Columns(width, count)), 1)) + Padding.Size.Y;
    }

    void IArranges.Arrange(Vector2 size)
    {
        int count = Children.Count, columns = Columns(size.X, count), i = 0;
        Vector2 block = new(Length(columns, 0), Length(Lines(count, columns), 1)), low = Padding.Low + (size - Padding.Size - block) * Align;
        foreach (UiRect child in Children)
        {
            (int line, int column) = Math.DivRem(i++, columns);
            child.Put(new(low.X + column * (Cell.X + Spacing.X), low.Y + block.Y - Cell.Y - line * (Cell.Y + Spacing.Y)), Cell);
        }
    }

    int Columns(float width, int count) =>
        Math.Clamp((int)((width - Padding.Size.X + Spacing.X + Hair) / (Cell.X + Spacing.X)), 1, Math.Max(1, count));
    static int Lines(int count, int columns) => (count + columns - 1) / columns;
    float Length(int cells, int axis) => Math.Max(0, cells * Cell[axis] + (cells - 1) * Spacing[axis]);
}
