namespace Mirevale.Editor.Hub;

/// <summary>The tabs of the hub, seen where there is a choice. The last one chosen is remembered until the program ends.</summary>
public class CreateTabContainer : SelectableTabContainer<NamedTabs.Tab, CreateTabInfo>
{
    static int _selectedIndex;

    public override void Init()
    {
        base.Init();
        CreateTabs([.. Game.contentManager.CreateTabInfos.Where(static tab => tab.Enabled)]);
        Enable(Data.Count > 1);
        Select(_selectedIndex, forceNotify: false);
        OnSelectedChanged += static (index, _) => _selectedIndex = index;
    }

    protected override void SetupTab(NamedTabs.Tab tab, CreateTabInfo data, int index)
    {
        tab.Name.Key = data.LKey;
        tab.Name.LocalizeText();
        tab.Icon.Sprite = data.Icon;
        tab.IsSelectable = data.IsSelectable;
    }

    [AtStart]
    static void Forget() => _selectedIndex = 0;
}
