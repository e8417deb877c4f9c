using Mirevale.Menus.PlayModes;
using Mirevale.Progression.Levels;
using Mirevale.Ui.Layout;

namespace Mirevale.Menus.Levels;

/// <summary>Lets the player start a level or buy one.</summary>
public class LevelsPanel : UIContainer<LevelsPanelScreenData>
{
    const float KeyCapHeight = 28;   // leaves room for the key below the last row

    /// <summary>Up to this many levels share a single row, whatever their difficulty. Portrait windows stack them instead.</summary>
    const int MaxSingleRowLevels = 4;

    public MButton CloseButton;
    public SceneObject LevelGroupsContainer;
    public ArrowKeyNavigation Arrows = new();
    public Template DifficultyGroupDrawerTemplate;
    public Template LevelButtonTemplate;

    readonly List<LevelButton> _buttons = [];

    bool IsSingleRow => Data.Levels.Count <= MaxSingleRowLevels;

    public override void Init()
    {
        CloseButton.OnClickEvent += Close;
        if (!IsSingleRow)
            return;
        LevelGroupsContainer.Add(new Row { Spacing = 12, Padding = new(0, KeyCapHeight, 0, 0), EqualWidths = true, Stretches = true });
        LevelGroupsContainer.Add(new OrientationLayout());
    }

    /// <summary>Lists the levels by difficulty. Preselects the first unlocked level the player hasn't beaten. If there is none, preselects one they can afford, or else the one with the fewest stars.</summary>
    public override void OnShow()
    {
        _buttons.Clear();
        LevelGroupsContainer.DestroyAllChildren();
        foreach (IGrouping<SO_LevelDifficulty?, LevelInfo> group in Data.Levels.GroupBy(static level => level.difficulty).OrderBy(static group => group.Key == null))
            Add(group.Key, group);
        if ((_buttons.Find(static level => level.IsNext) ?? _buttons.Find(static level => level.IsAffordable) ?? _buttons.Where(static level => level.IsOpen).MinBy(static level => level.BestStars)) is { } preselected)
            Arrows.SelectAndReveal(preselected.Button);
    }

    public override void OnHide()
    {
    }

    void Add(SO_LevelDifficulty? difficulty, IEnumerable<LevelInfo> levels)
    {
        var drawer = DifficultyGroupDrawerTemplate.Create<DifficultyGroupDrawer>(LevelGroupsContainer);
        drawer.Draw(difficulty);
        drawer.Growing();
        drawer.ContentT.Get<Grid>()!.KeepsColumnWidth = !IsSingleRow;
        foreach (LevelInfo level in levels)
        {
            var button = LevelButtonTemplate.Create<LevelButton>(drawer.ContentT);
            button.Draw(level, LevelManager.Inst.GetLevelData(level.Id));
            button.OnBought += () => Arrows.Select(button.Button);   // so the next key press starts the level the player has just bought
            _buttons.Add(button);
        }
    }

    void Close()
    {
        Hide();
        if (Data.ShowPlayModesOnClose)
            ScreenManager.inst.Create(new PlayModeScreenData());
    }

    [Screen(typeof(LevelsPanelScreenData))]
    static SceneObject BuildScreen()
    {
        var panel = new LevelsPanel
        {
            DifficultyGroupDrawerTemplate = new("Difficulty", DifficultyGroupDrawer.Build),
            LevelButtonTemplate = new("Level", LevelButton.Build),
        };
        Label title = UiKit.Title("LevelsPanel.Title");
        SceneObject page = UiKit.Page(panel, title, panel.CloseButton = UiKit.CloseButton(), panel.LevelGroupsContainer = UiKit.List());
        panel.LevelGroupsContainer.Get<Column>()!.Padding = new(0, KeyCapHeight, 0, 0);
        panel.LevelGroupsContainer.Add(panel.Arrows);
        title.Object.Parent!.Add(UiKit.Currency(CurrencyType.Money).Button.Object).SiblingIndex = 1;
        return page;
    }
}
