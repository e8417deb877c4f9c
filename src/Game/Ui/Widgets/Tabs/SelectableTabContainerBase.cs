namespace Mirevale.Ui.Widgets.Tabs;

public abstract class SelectableTabContainerBase : Component
{
    public virtual void Init()
    {
    }

    public virtual void CreateTabs(List<object> data)
    {
    }

    public virtual void ClearTabs()
    {
    }
}
