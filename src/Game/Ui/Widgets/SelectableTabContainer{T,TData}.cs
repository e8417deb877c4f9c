namespace Mirevale.Ui.Widgets;

/// <summary>A strip with a tab for each item, one of them selected.</summary>
public abstract class SelectableTabContainer<T, TData> : SelectableTabContainerBase where T : SelectableTabBase
{
    public UiRect Root;
    public UiRect Container;
    public Template TabTemplate;

    protected abstract void SetupTab(T tab, TData data, int index);
}
