namespace Mirevale.Ui.Widgets.Lists;

/// <summary>A list for any number of items. It only creates as many rows or tiles as are visible and reuses those that scroll out of view.</summary>
[Order(10)]   // after the view has scrolled
public class VirtualList<T> : Component
{
    public ScrollView View;
    public LayoutSize ContentSize;   // stretched to the height of the whole list
    public Func<ListRow<T>> CreateRow;
    public float RowHeight, Spacing;
    public float TileWidth;   // 0 for rows; otherwise, as many tiles as fit are placed side by side

    readonly List<ListRow<T>> _rows = [];   // item i is shown by row i % Count
    IReadOnlyList<T> _items = [];
    int _columns;

    public void Draw(IReadOnlyList<T> items)
    {
        _items = items;
        UpdateLayout();
        ShowRows();
    }

    /// <summary>Scrolls to an item. Estimates its position from its index, which is accurate enough to make the item visible.</summary>
    public void ScrollTo(int index) => View.Position = View.Position with { Y = 1 - index / Math.Max(1f, _items.Count - 1) };

    protected override void OnLateFrame() => ShowRows();

    void ShowRows()
    {
        UiRect view = View.Get<UiRect>()!, content = Get<UiRect>()!;
        if (_columns != Columns)
            UpdateLayout();
        float step = RowHeight + Spacing, scrolled = content.Rect.High.Y - Object.ToLocal(view.Object.ToWorld(view.Rect.High)).Y;
        SetRowCount(Math.Min(_columns * ((int)MathF.Ceiling(view.Size.Y / step) + 1), _items.Count));
        int firstIndex = Math.Clamp(_columns * (int)(scrolled / step), 0, _items.Count - _rows.Count);
        for (int i = firstIndex; i < firstIndex + _rows.Count; i++)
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
        UiRect rect = row.Object.Get<UiRect>()!;
        float width = 1f / _columns, shift = column * Spacing * width;
        (rect.AnchorLow, rect.AnchorHigh) = (new(column * width, 1), new((column + 1) * width, 1));
        rect.ExtraSize = new(Spacing * (width - 1), RowHeight);
        rect.Shift = new(shift, -line * (RowHeight + Spacing));
        row.Draw(_items[index]);
    }

    void SetRowCount(int count)
    {
        if (count == _rows.Count)
            return;
        InvalidateRows();
        for (; _rows.Count > count; _rows.RemoveAt(count))
            _rows[count].Object.Destroy();
        while (_rows.Count < count)
        {
            ListRow<T> row = CreateRow();
            row.Object.Add(new UiRect { Pivot = Anchor.TopLeft });
            Object.Add(row.Object);
            _rows.Add(row);
        }
    }

    void InvalidateRows() => _rows.ForEach(static row => row.Index = -1);
}
