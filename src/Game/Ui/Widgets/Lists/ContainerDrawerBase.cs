namespace Mirevale.Ui.Widgets.Lists;

/// <summary>Shows a list.</summary>
public abstract class ContainerDrawerBase : Component
{
    /// <summary>What is seen of it.</summary>
    public UiRect Root;

    /// <summary>Holds the views of the items.</summary>
    public UiRect Container;

    public bool IsEnabled => Root.Object.Active;

    public virtual void Init()
    {
    }

    public virtual void Enable(bool enable) => Root.Object.Active = enable;
}
