namespace Mirevale.Workshop.Browser;

/// <summary>The workshop, with tabs for featured maps, all maps, the player's own maps and downloaded ones.</summary>
public partial class MapBrowserScreen : UIContainer<MapBrowserScreenData>
{
    public MButton CloseButton;
    public WorkshopTabConatiner Tabs;
    public List<WorkshopContainer> Containers;

    public override void Init()
    {
        CloseButton.OnClickEvent += Hide;
        Tabs.OnSelectedChanged += (_, tab) => Open(tab!.Group);
        Tabs.Init();
    }

    public override void OnShow() { }

    /// <summary>Frees the memory used by the maps' images.</summary>
    public override void OnHide() => TimedTaskManager.instance.RunAction(Assets.ReleaseUnused, 1f);

    void Open(WorkshopGroupType group)
    {
        foreach (WorkshopContainer container in Containers)
            if (container.GroupType != group)
                container.Close();
        Containers.Find(container => container.GroupType == group)!.Open();
    }
}
