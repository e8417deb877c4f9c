using Mirevale.Gameplay.PlayModes;

namespace Mirevale.Menus.PlayModes;

/// <summary>Lists the play modes, with a tab for each group.</summary>
public class PlayModeScreen : UIContainer<PlayModeScreenData>
{
    const float KeyCapHeight = 18;   // leaves room for the key below each card
    const int Rows = 2, PortraitRows = 4;   // cards per column

    public MButton CloseButton;
    public Label Title;
    public PlayModeGroupTabContainer GroupTabsContainer;
    public SceneObject GroupsContainer;
    public ArrowKeyNavigation Arrows = new();
    public PlayModeScreenLayoutDescription LayoutDescription = new();

    readonly List<PlayModeGroupController> _groupControllers = [];
    List<PlayModeGroupInfo> _groupInfos;

    public override void Init()
    {
        CloseButton.OnClickEvent += Hide;
        Arrows.SelectedButton.OnChanged += OnSelectionChanged;
        _groupInfos = [.. Game.contentManager.PlayModeGroupInfos.Where(static group => group.Enabled).OrderBy(static group => group.Order)];
        GroupTabsContainer.Init();
        GroupTabsContainer.CreateTabs(_groupInfos);
        GroupTabsContainer.Select(0, forceNotify: false);
        GroupTabsContainer.Enable(_groupInfos.Count > 1);
        GroupTabsContainer.OnSelectedChanged += (index, _) => ScrollTo(_groupControllers[index]);
    }

    /// <summary>Lists the play modes and preselects the current one. If the player has beaten all its levels, preselects a mode they haven't tried yet.</summary>
    public override void OnShow()
    {
        PlayModeManager modes = PlayModeManager.Inst;
        bool suggestsNewMode = modes.HasWonAllLevels && modes.HasUntriedMode;
        Title.Text = suggestsNewMode ? MFormat.Localize("PlayModeScreen.AllWon", MFormat.Localize(modes.GetCurrentSelectedPlayMode()!.LocalizationKey)) : MFormat.Localize("PlayModeScreen.Title");
        _groupControllers.Clear();
        GroupsContainer.DestroyAllChildren();
        LayoutDescription.MaxVerticalCardSize = App.IsPortrait ? PortraitRows : Rows;
        foreach (PlayModeGroupInfo info in _groupInfos)
            AddGroup(info);
        List<PlayModeCardController> cards = [.. _groupControllers.SelectMany(static group => group.VerticalGroups).SelectMany(static column => column.Cards)];
        Arrows.SelectAndReveal((cards.Find(card => suggestsNewMode ? modes.IsUntried(card.Info) : card.IsSelected) ?? cards[0]).Button);
    }

    public override void OnOrientationChanged() => OnShow();

    public override void OnHide() => Data.OnHide?.Invoke();

    public void SetTab(PlayModeType type) => GroupTabsContainer.Select(_groupInfos.FindIndex(group => group.Type == type), forceNotify: false);

    /// <summary>Scrolls to a group and selects its first card, unless one of its cards is already selected.</summary>
    void ScrollTo(PlayModeGroupController group)
    {
        GroupsContainer.GetInParents<ScrollView>()!.ScrollIntoView(group.Object);
        if (Arrows.SelectedButton.Value!.GetInParents<PlayModeGroupController>() != group)
            Arrows.Select(group.VerticalGroups[0].Cards[0].Button);
    }

    void OnSelectionChanged(MButton? previous, MButton? current)
    {
        previous?.Get<PlayModeCardController>()!.ShowFrame(false);
        var card = current!.Get<PlayModeCardController>()!;
        card.ShowFrame(true);
        GroupTabsContainer.Select(_groupControllers.IndexOf(card.GetInParents<PlayModeGroupController>()!), forceNotify: false);
    }

    void AddGroup(PlayModeGroupInfo info)
    {
        var group = info.GroupTemplate.Create<PlayModeGroupController>(GroupsContainer);
        group.Init(info, LayoutDescription);
        group.Draw();
        _groupControllers.Add(group);
    }

    [Screen(typeof(PlayModeScreenData))]
    static SceneObject BuildScreen()
    {
        var screen = new PlayModeScreen { LayoutDescription = new() { Spacing = 12, VerticalSpacing = KeyCapHeight, GroupPadding = 0 } };
        SceneObject page = UiKit.Page(screen, screen.Title = UiKit.Title(), screen.CloseButton = UiKit.CloseButton(), screen.GroupsContainer = UiKit.HorizontalList());
        screen.GroupsContainer.Get<Row>()!.Padding = new(0, KeyCapHeight, 0, 0);
        screen.GroupsContainer.Add(screen.Arrows);
        UiKit.AddToHeader(screen.Title, UiKit.Tabs(screen.GroupTabsContainer = new(), static () => new("tab")));
        return page;
    }
}
