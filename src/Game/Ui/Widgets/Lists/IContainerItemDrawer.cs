namespace Mirevale.Ui.Widgets.Lists;

/// <summary>Draws one item of a <see cref="ContainerDrawerBase{TData, TDrawer}"/>.</summary>
public interface IContainerItemDrawer<T>
{
    SceneObject RootObject { get; }

    void Draw(T item);

    /// <summary>Called before the drawer is destroyed.</summary>
    void Dispose();
}
