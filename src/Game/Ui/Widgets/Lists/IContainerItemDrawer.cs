namespace Mirevale.Ui.Widgets.Lists;

/// <summary>Draws an item of a list.</summary>
public interface IContainerItemDrawer<T>
{
    SceneObject RootObject { get; }

    void Draw(T item);

    /// <summary>Called before the drawer is destroyed.</summary>
    void Dispose();
}
