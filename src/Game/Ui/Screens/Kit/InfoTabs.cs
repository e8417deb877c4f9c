namespace Mirevale.Ui.Screens.Kit;

/// <summary>Shows tabs defined in data files, unless there is only one. Remembers the selected tab until the game quits.</summary>
public abstract class InfoTabs<TInfo> : SelectableTabContainer<NamedTabs.Tab, TInfo> where TInfo : TabInfo
{
    protected abstract List<TInfo> Infos { get; }

    public override void Init()
    {
        base.Init();
        CreateTabs([.. Infos.Where(static tab => tab.Enabled).OrderBy(static tab => tab.Order)]);
        Enable(Data.Count > 1);
        Select(TabInfo.LastSelectedIndices.GetValueOrDefault(typeof(TInfo)), forceNotify: false);
        OnSelectedChanged += static (index, _) => TabInfo.LastSelectedIndices[typeof(TInfo)] = index;
    }

    /// <summary>Hides the icons in portrait windows, which only have room for the names.</summary>
    protected override void OnFrame()
    {
        foreach (NamedTabs.Tab tab in Tabs)
        {
            tab.Icon.Object.Active = !App.IsPortrait;
            tab.Icon.Object.Parent!.Get<Row>()!.Padding = new(App.IsPortrait ? 16 : 24, 0);
        }
    }

    protected override void SetupTab(NamedTabs.Tab tab, TInfo data, int index)
    {
        tab.Name.SetKey(data.LKey);
        tab.Icon.Sprite = data.Icon;
        tab.IsSelectable = data.IsSelectable;
    }
}
