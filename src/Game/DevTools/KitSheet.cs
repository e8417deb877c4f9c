namespace Mirevale.DevTools;

/// <summary>Shows every part of the UI kit in all its states, for people who build or review screens.</summary>
public partial class KitSheet : UIContainer<KitSheetData>
{
    public CloseButton CloseButton;
    public NamedTabs Tabs;
    public List<SceneObject> Chapters;

    public override void Init()
    {
        CloseButton.OnClickEvent += Hide;
        Tabs.Init();
        Tabs.CreateTabs([("KitSheet.Buttons", "play"), ("KitSheet.Values", "settings"), ("KitSheet.Texts", "editor"), ("KitSheet.Lists", "missions"), ("KitSheet.Dialogs", "inbox"), ("KitSheet.Effects", "fire")]);
        Tabs.OnSelectedChanged += (index, _) => Chapters.ForEach(chapter => chapter.Active = chapter == Chapters[index]);
    }

    public override void OnShow() => Tabs.Select(0, forceNotify: true);

    public override void OnHide()
    {
    }

    [Screen(typeof(KitSheetData))]
    static SceneObject Screen()
    {
        var sheet = new KitSheet { Tabs = UiKit.Tabs(), Chapters = [CreateButtons(), CreateControls(), CreateTexts(), CreateLists(), CreateDialogs(), CreateEffects()] };
        return UiKit.Page(sheet, UiKit.Title("KitSheet.Title"), sheet.CloseButton = UiKit.CloseButton(), [sheet.Tabs, .. sheet.Chapters]);
    }

    /// <summary>Applies a state to the element each time its tab is opened.</summary>
    static T WithState<T>(T piece, Action<T> applyState) where T : Component
    {
        piece.Object.Add(new StateSetter(() => applyState(piece)));
        return piece;
    }

    sealed class StateSetter(Action applyState) : Component
    {
        protected override void OnEnabled() => this.WaitRealtime(applyState, 0);
    }
}
