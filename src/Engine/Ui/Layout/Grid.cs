using System.Numerics;

namespace Engine;

/// <summary>Places children in cells of equal size, from the top left, with as many in each row as fit.</summary>
public sealed class Grid : LayoutComponent, IMeasurable, ILayout
{
    /// <summary>Keeps rounding errors from moving a cell that just fits to the next row.</summary>
    const float Tolerance = 0.01f;

    /// <summary>The maximum width of cells that grow to fill a row, relative to Cell. Keeps a few cells from filling a wide grid.</summary>
    const float MaxGrowth = 2.5f;

    /// <summary>The maximum height of cells that fill spare space, relative to their width.</summary>
    const float MaxHeightRatio = 1.2f;

    public Vector2 Cell { get; set => Set(ref field, value); } = new(100);
    public Insets Padding { get; set => Set(ref field, value); }
    public Vector2 Spacing { get; set => Set(ref field, value); }

    /// <summary>Whether cells grow to fill the rows. Wider cells also get a little taller, and use any spare height until they are slightly taller than wide.</summary>
    public bool Fills { get; set => Set(ref field, value); }

    /// <summary>Whether a few cells stay as narrow as those of a full row, to match a grid above or below.</summary>
    public bool KeepsColumns { get; set => Set(ref field, value); }

    /// <summary>How the cells are aligned, as a block, in the remaining space.</summary>
    public Vector2 Align { get; set => Set(ref field, value); } = Anchor.TopLeft;

    LayoutChildren Children => new(Object.Children);

    SizeRequest IMeasurable.Width => new SizeRequest(Cell.X, Length(Children.Count, Cell.X, Spacing.X)) + Padding.Size.X;

    SizeRequest IMeasurable.HeightFor(float width)
    {
        int count = Children.Count, columns = Columns(width, count);
        return SizeRequest.Fixed(Length(Lines(count, columns), CellIn(width, columns).Y, Spacing.Y)) + Padding.Size.Y;
    }

    void ILayout.Arrange(Vector2 size)
    {
        int count = Children.Count, columns = Columns(size.X, count), lines = Lines(count, columns), i = 0;
        Vector2 cell = CellIn(size.X, columns);
        if (Fills)
            cell.Y = Math.Max(cell.Y, Math.Min(MaxHeightRatio * cell.X, CellLength(size.Y - Padding.Size.Y, lines, Spacing.Y)));
        Vector2 block = new(Length(columns, cell.X, Spacing.X), Length(lines, cell.Y, Spacing.Y)), low = Padding.Low + (size - Padding.Size - block) * Align;
        foreach (UiRect child in Children)
        {
            (int line, int column) = Math.DivRem(i++, columns);
            child.Place(new(low.X + column * (cell.X + Spacing.X), low.Y + block.Y - cell.Y - line * (cell.Y + Spacing.Y)), cell);
        }
    }

    int Columns(float width, int count) =>
        Math.Clamp((int)((width - Padding.Size.X + Spacing.X + Tolerance) / (Cell.X + Spacing.X)), 1, KeepsColumns ? int.MaxValue : Math.Max(1, count));

    Vector2 CellIn(float width, int columns)
    {
        float fraction = Fills ? Math.Min(CellLength(width - Padding.Size.X, columns, Spacing.X), MaxGrowth * Cell.X) : Cell.X;
        return new(fraction, Cell.Y * MathF.Sqrt(fraction / Cell.X));
    }

    static int Lines(int count, int columns) => (count + columns - 1) / columns;
    static float Length(int cells, float each, float gap) => Math.Max(0, cells * each + (cells - 1) * gap);
    static float CellLength(float length, int cells, float gap) => (length + gap) / Math.Max(1, cells) - gap;
}
