namespace Mirevale.Ui.Widgets.Lists;

/// <summary>Shows one item of a list.</summary>
public interface IContainerItemDrawer<T>
{
    SceneObject RootObject { get; }

    void Draw(T item);

    /// <summary>It is about to be destroyed.</summary>
    void Dispose();
}
