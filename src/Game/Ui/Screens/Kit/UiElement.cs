namespace Mirevale.Ui.Screens.Kit;

/// <summary>
/// A part of a screen, represented by any of its components. <see cref="UiKit"/> can therefore return the component a screen needs,
/// and adding that component to another element adds the whole part: <c>UiKit.Column(screen.Title = UiKit.Title(), screen.Search = UiKit.TextField())</c>.
/// </summary>
public readonly struct UiElement(SceneObject obj)
{
    public SceneObject Object { get; } = GetRoot(obj);

    public static implicit operator UiElement(Destroyable source) => new(source as SceneObject ?? ((Component)source).Object);

    static SceneObject GetRoot(SceneObject obj) => obj.Parent is { } parent ? GetRoot(parent) : obj;
}
