namespace Mirevale.Ui.Widgets.Lists;

/// <summary>Rows of one height for any number of items. There are only as many as can be seen: what scrolls out at one end is drawn anew and comes in at the other.</summary>
[Order(10)]   // after the view has glided
public class LongList<T> : Component
{
    public ScrollView View;

    /// <summary>Makes the list as long as its items are.</summary>
    public LayoutSize Length;
    public Func<ListRow<T>> NewRow;
    public float RowHeight, Spacing;

    /// <summary>An item is shown by the row whose index is its own, counted around.</summary>
    readonly List<ListRow<T>> _rows = [];
    IReadOnlyList<T> _items = [];

    public void Draw(IReadOnlyList<T> items)
    {
        _items = items;
        Length.Wanted = new(float.NaN, Math.Max(0, items.Count * (RowHeight + Spacing) - Spacing));
        Forget();
        ShowRows();
    }

    protected override void OnLateFrame() => ShowRows();

    void ShowRows()
    {
        UiRect view = View.Get<UiRect>()!, content = Get<UiRect>()!;
        float step = RowHeight + Spacing, above = content.Rect.High.Y - Object.ToLocal(view.Object.ToWorld(view.Rect.High)).Y;
        MakeRows(Math.Min((int)MathF.Ceiling(view.Size.Y / step) + 1, _items.Count));
        int first = Math.Clamp((int)(above / step), 0, _items.Count - _rows.Count);
        for (int i = first; i < first + _rows.Count; i++)
            _rows[i % _rows.Count].Show(i, _items[i], -i * step);
    }

    void MakeRows(int count)
    {
        if (count == _rows.Count)
            return;
        Forget();
        for (; _rows.Count > count; _rows.RemoveAt(count))
            _rows[count].Object.Destroy();
        while (_rows.Count < count)
        {
            ListRow<T> row = NewRow();
            row.Object.Add(UiRect.Along(Spot.Top, RowHeight));
            Object.Add(row.Object);
            _rows.Add(row);
        }
    }

    void Forget() => _rows.ForEach(static row => row.Forget());
}
