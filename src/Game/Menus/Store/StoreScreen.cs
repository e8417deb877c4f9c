using Mirevale.Economy.Store;
using Mirevale.Economy.Store.Sections;
using Mirevale.Menus.Main;
using Mirevale.Online.Connection;
using Mirevale.Services.Analytics;
using Mirevale.Services.Pacing;

namespace Mirevale.Menus.Store;

/// <summary>Lists everything the player can get for free. The sections are side by side, with a tab for each type.</summary>
public partial class StoreScreen : UIContainer<StoreScreenData>
{
    const float LayoutTime = 0.01f, TabUpdateInterval = 0.1f;   // seconds, real time

    readonly EngineLogger _log = new("StoreScreen");

    public CloseButton CloseButton;
    public MButton InfoButton;
    public SceneObject Container, PortraitCountersSpace;
    public NamedTabs Tabs;
    public LayoutSize SectionsSize;

    readonly List<StoreSectionDrawer> _drawers = [];
    double _nextTabUpdateTime;
    bool _isUpdatingTab;

    /// <summary>The width of the visible part of the sections.</summary>
    public float VisibleWidth => Container.Parent!.Get<UiRect>()!.Size.X;

    ScrollView SectionsView => Container.Parent!.Get<ScrollView>()!;

    StoreSectionType[] SectionTypes => [.. _drawers.Select(static drawer => drawer.SectionType).Distinct()];

    public override void Init()
    {
        CloseButton.OnClickEvent += Hide;
        InfoButton.OnClickEvent += static () => ScreenManager.inst.Create(new GameContentInfoScreenData());
        InfoButton.EnableRootGO(Game.contentManager.GameModificationsInfo.Count > 0);   // hidden if there's nothing to list
        List<Template> templates = Assets.All<Template>("Prefabs/Store/Sections");
        foreach (StoreSectionController section in StoreManager.inst.Sections.Where(static section => section.ShouldDraw))
        {
            if (templates.Find(template => template.Sample.Get<StoreSectionDrawer>()!.SectionControllerType == section.GetType()) is not { } template)
            {
                _log.Error($"Can't display store section of type '{section.GetType().Name}'!");
                continue;
            }
            var drawer = template.Create<StoreSectionDrawer>(Container);
            drawer.InitFromBase(this, section);
            _drawers.Add(drawer);
        }
        SectionsSize.Preferred = new(0, ServerChoice.IsOwnServer ? MaxHeightOnOwnServer : MaxHeight);
        Tabs.Init();
        Tabs.CreateTabs([.. SectionTypes.Select(static type => ($"store.section.name.{type}", ""))]);
        Tabs.OnSelectedChanged += (index, _) =>
        {
            if (!_isUpdatingTab)
                MoveToStoreSection(SectionTypes[index]);
        };
    }

    public override void OnShow()
    {
        StoreManager.inst.MarkSeen();
        Game.Analytics.SetScreen(GameScreenType.Store);
        if (Data.SectionToOpen != StoreSectionType.None)
            this.WaitRealtime(() => MoveToStoreSection(Data.SectionToOpen), LayoutTime);
    }

    public override void OnHide()
    {
        MainMenuCanvas.inst?.Draw();
        Game.Analytics.SetScreen(Game.IsMenu ? GameScreenType.Menu : GameScreenType.Game);
        Monetization.inst.TryShowBetweenScreensMonetizationEventOrAd(new() { CanShowStoreOffers = false });
    }

    public override void OnTick()
    {
        PortraitCountersSpace.Active = App.IsPortrait;
        if (Clock.RealNow > _nextTabUpdateTime)
            UpdateTab();
        foreach (StoreSectionDrawer drawer in _drawers)
            drawer.Tick();
    }

    /// <summary>Scrolls to all sections of a type. They're centred, except at either end of the list.</summary>
    public void MoveToStoreSection(StoreSectionType type)
    {
        int index = Array.IndexOf(SectionTypes, type);
        float precedingWidth = SectionTypes.Take(Math.Max(0, index)).Sum(GetWidth);
        SectionsView.Position = new(index <= 0 ? 0 : index == SectionTypes.Length - 1 ? 1 : (precedingWidth + GetWidth(type) / 2) / Width, 0);
    }

    float Width => SectionTypes.Sum(GetWidth);

    float GetWidth(StoreSectionType type) => _drawers.Where(drawer => drawer.SectionType == type).Sum(static drawer => drawer.Root.Size.X);

    /// <summary>Highlights the tab of the visible section. Hides the tabs if all sections fit on the screen.</summary>
    void UpdateTab()
    {
        _nextTabUpdateTime = Clock.RealNow + TabUpdateInterval;
        Tabs.Object.Active = SectionTypes.Length > 1 && Container.Get<UiRect>()!.Size.X > VisibleWidth + 1;
        float leftEdge = SectionsView.Position.X * Width;
        int visibleIndex = SectionTypes.Length - 1;
        for (int i = SectionTypes.Length - 1; i >= 0; i--)
            if (SectionTypes.Take(i + 1).Sum(GetWidth) > leftEdge)
                visibleIndex = i;
        _isUpdatingTab = true;
        Tabs.Select(visibleIndex, forceNotify: false);
        _isUpdatingTab = false;
    }

    [GeneratedTextKeys("store.section.name.")]
    static IEnumerable<string> SectionTypeNames => [nameof(StoreSectionType.EarnCoins), nameof(StoreSectionType.WatchAds)];
}
