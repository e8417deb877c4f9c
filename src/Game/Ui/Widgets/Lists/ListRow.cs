namespace Mirevale.Ui.Widgets.Lists;

/// <summary>A row or tile of a <see cref="VirtualList{T}"/>, and the function that updates it for another item.</summary>
public sealed class ListRow<T>(UiElement element, Action<T> draw)
{
    public SceneObject Object { get; } = element.Object;

    /// <summary>The index of the item shown, or -1 if the row needs to be redrawn.</summary>
    internal int Index { get; set; } = -1;

    internal void Draw(T item) => draw(item);
}
