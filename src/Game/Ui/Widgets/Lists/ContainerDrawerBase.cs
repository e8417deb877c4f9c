namespace Mirevale.Ui.Widgets.Lists;

/// <summary>Base class for components that draw a list.</summary>
public abstract class ContainerDrawerBase : Component
{
    public UiRect Root;   // hidden while the list is disabled
    public UiRect Container;   // the parent of all items

    public bool IsEnabled => Root.Object.Active;

    public virtual void Init()
    {
    }

    public virtual void Enable(bool enable) => Root.Object.Active = enable;
}
