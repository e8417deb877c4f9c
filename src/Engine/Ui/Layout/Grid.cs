using System.Numerics;

namespace Engine;

/// <summary>Places children in cells of equal size, from the top left, with as many in each row as fit.</summary>
public sealed class Grid : LayoutComponent, IMeasurable, ILayout
{
    /// <summary>Keeps rounding errors from moving a cell that just fits to the next row.</summary>
    const float Tolerance = 0.01f;

    /// <summary>The maximum width of cells that grow to fill a row, relative to <see cref="Cell"/>. Keeps a few cells from filling a wide grid.</summary>
    const float MaxGrowth = 2.5f;

    /// <summary>The maximum height of cells that fill spare space, relative to their width.</summary>
    const float MaxHeightRatio = 1.2f;

    public Vector2 Cell { get; set => Set(ref field, value); } = new(100);
    public Insets Padding { get; set => Set(ref field, value); }
    public Vector2 Spacing { get; set => Set(ref field, value); }

    /// <summary>Whether cells grow to fill the rows. Wider cells also become a little taller. If there is spare height, they use it until they are slightly taller than wide.</summary>
    public bool StretchesCells { get; set => Set(ref field, value); }

    /// <summary>Whether a few cells stay as narrow as those of a full row, to match a grid above or below this one.</summary>
    public bool KeepsColumnWidth { get; set => Set(ref field, value); }

    /// <summary>How the cells are aligned, as a block, in the remaining space.</summary>
    public Vector2 Align { get; set => Set(ref field, value); } = Anchor.TopLeft;

    LayoutChildren Children => new(Object.Children);

    SizeRequest IMeasurable.Width => new SizeRequest(Cell.X, Length(Children.Count, Cell.X, Spacing.X)) + Padding.Size.X;

    SizeRequest IMeasurable.HeightFor(float width)
    {
        int count = Children.Count, columns = CountColumns(width, count);
        return SizeRequest.Fixed(Length(CountRows(count, columns), GetCellSize(width, columns).Y, Spacing.Y)) + Padding.Size.Y;
    }

    void ILayout.Arrange(Vector2 size)
    {
        int count = Children.Count, columns = CountColumns(size.X, count), rows = CountRows(count, columns), i = 0;
        Vector2 cell = GetCellSize(size.X, columns);
        if (StretchesCells)
            cell.Y = Math.Max(cell.Y, Math.Min(MaxHeightRatio * cell.X, GetCellLength(size.Y - Padding.Size.Y, rows, Spacing.Y)));
        Vector2 blockSize = new(Length(columns, cell.X, Spacing.X), Length(rows, cell.Y, Spacing.Y)), low = Padding.Low + (size - Padding.Size - blockSize) * Align;
        foreach (UiRect child in Children)
        {
            (int row, int column) = Math.DivRem(i++, columns);
            child.Place(new(low.X + column * (cell.X + Spacing.X), low.Y + blockSize.Y - cell.Y - row * (cell.Y + Spacing.Y)), cell);
        }
    }

    int CountColumns(float width, int count) =>
        Math.Clamp((int)((width - Padding.Size.X + Spacing.X + Tolerance) / (Cell.X + Spacing.X)), 1, KeepsColumnWidth ? int.MaxValue : Math.Max(1, count));

    Vector2 GetCellSize(float width, int columns)
    {
        float cellWidth = StretchesCells ? Math.Min(GetCellLength(width - Padding.Size.X, columns, Spacing.X), MaxGrowth * Cell.X) : Cell.X;
        return new(cellWidth, Cell.Y * MathF.Sqrt(cellWidth / Cell.X));
    }

    static int CountRows(int count, int columns) => (count + columns - 1) / columns;
    static float Length(int cells, float cellLength, float gap) => Math.Max(0, cells * cellLength + (cells - 1) * gap);
    static float GetCellLength(float length, int cells, float gap) => (length + gap) / Math.Max(1, cells) - gap;
}
