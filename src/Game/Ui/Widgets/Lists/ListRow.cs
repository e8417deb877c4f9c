namespace Mirevale.Ui.Widgets.Lists;

/// <summary>A row or tile of a <see cref="VirtualList{T}"/>, with what draws an item in it.</summary>
public sealed class ListRow<T>(Element piece, Action<T> draw)
{
    public SceneObject Object { get; } = piece.Object;

    /// <summary>Of the item that it shows; -1 if it has to be drawn.</summary>
    internal int Index { get; set; } = -1;

    internal void Draw(T item) => draw(item);
}
