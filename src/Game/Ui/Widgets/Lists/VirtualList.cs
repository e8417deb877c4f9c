namespace Mirevale.Ui.Widgets.Lists;

/// <summary>Rows or tiles of one height for any number of items. There are only as many as can be seen: what scrolls out at one end is drawn anew and comes in at the other.</summary>
[Order(10)]   // after the view has glided
public class VirtualList<T> : Component
{
    public ScrollView View;

    /// <summary>Makes the list as long as its items are.</summary>
    public LayoutSize ContentSize;
    public Func<ListRow<T>> NewRow;
    public float RowHeight, Spacing;

    /// <summary>Of tiles, of which as many stand side by side as fit. 0 for rows.</summary>
    public float TileWidth;

    /// <summary>An item is shown by the row whose index is its own, counted around.</summary>
    readonly List<ListRow<T>> _rows = [];
    IReadOnlyList<T> _items = [];
    int _columns;

    public void Draw(IReadOnlyList<T> items)
    {
        _items = items;
        UpdateLayout();
        ShowRows();
    }

    /// <summary>Scrolls as far down the list as the item stands in it, so that it is seen.</summary>
    public void ScrollTo(int index) => View.Position = View.Position with { Y = 1 - index / Math.Max(1f, _items.Count - 1) };

    protected override void OnLateFrame() => ShowRows();

    void ShowRows()
    {
        UiRect view = View.Get<UiRect>()!, content = Get<UiRect>()!;
        if (_columns != Columns)
            UpdateLayout();
        float step = RowHeight + Spacing, above = content.Rect.High.Y - Object.ToLocal(view.Object.ToWorld(view.Rect.High)).Y;
        MakeRows(Math.Min(_columns * ((int)MathF.Ceiling(view.Size.Y / step) + 1), _items.Count));
        int first = Math.Clamp(_columns * (int)(above / step), 0, _items.Count - _rows.Count);
        for (int i = first; i < first + _rows.Count; i++)
            Show(_rows[i % _rows.Count], i);
    }

    int Columns => TileWidth == 0 ? 1 : Math.Max(1, (int)((Get<UiRect>()!.Size.X + Spacing) / (TileWidth + Spacing)));

    void UpdateLayout()
    {
        _columns = Columns;
        int lines = (_items.Count + _columns - 1) / _columns;
        ContentSize.Preferred = new(float.NaN, Math.Max(0, lines * (RowHeight + Spacing) - Spacing));
        InvalidateRows();
    }

    void Show(ListRow<T> row, int index)
    {
        if (row.Index == index)
            return;
        row.Index = index;
        (int line, int column) = Math.DivRem(index, _columns);
        UiRect place = row.Object.Get<UiRect>()!;
        float width = 1f / _columns, shift = column * Spacing * width;
        (place.AnchorLow, place.AnchorHigh) = (new(column * width, 1), new((column + 1) * width, 1));
        place.Extra = new(Spacing * (width - 1), RowHeight);
        place.Shift = new(shift, -line * (RowHeight + Spacing));
        row.Draw(_items[index]);
    }

    void MakeRows(int count)
    {
        if (count == _rows.Count)
            return;
        InvalidateRows();
        for (; _rows.Count > count; _rows.RemoveAt(count))
            _rows[count].Object.Destroy();
        while (_rows.Count < count)
        {
            ListRow<T> row = NewRow();
            row.Object.Add(new UiRect { Pivot = Anchor.TopLeft });
            Object.Add(row.Object);
            _rows.Add(row);
        }
    }

    void InvalidateRows() => _rows.ForEach(static row => row.Index = -1);
}
