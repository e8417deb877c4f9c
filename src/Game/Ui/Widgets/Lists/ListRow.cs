namespace Mirevale.Ui.Widgets.Lists;

/// <summary>A row of a <see cref="LongList{T}"/>, with what draws an item in it.</summary>
public sealed class ListRow<T>(Element piece, Action<T> draw)
{
    int _index = -1;

    public SceneObject Object { get; } = piece.Object;

    internal void Show(int index, T item, float y)
    {
        if (index == _index)
            return;
        _index = index;
        Object.Get<UiRect>()!.Shift = new(0, y);
        draw(item);
    }

    internal void Forget() => _index = -1;
}
