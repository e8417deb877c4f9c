namespace Mirevale.DevTools;

/// <summary>Shows every element of the UI kit in all its states, as a reference for building and reviewing screens.</summary>
public partial class KitSheet : UIContainer<KitSheetData>
{
    public CloseButton CloseButton;
    public NamedTabs Tabs;
    public List<SceneObject> TabContents;

    public override void Init()
    {
        CloseButton.OnClickEvent += Hide;
        Tabs.Init();
        Tabs.CreateTabs([("KitSheet.Buttons", "play"), ("KitSheet.Values", "settings"), ("KitSheet.Texts", "editor"), ("KitSheet.Lists", "missions"), ("KitSheet.Dialogs", "inbox"), ("KitSheet.Effects", "fire")]);
        Tabs.OnSelectedChanged += (index, _) => TabContents.ForEach(content => content.Active = content == TabContents[index]);
    }

    public override void OnShow() => Tabs.Select(0, forceNotify: true);

    public override void OnHide()
    {
    }

    [Screen(typeof(KitSheetData))]
    static SceneObject BuildScreen()
    {
        var sheet = new KitSheet { Tabs = UiKit.Tabs(), TabContents = [CreateButtons(), CreateControls(), CreateTexts(), CreateLists(), CreateDialogs(), CreateEffects()] };
        return UiKit.Page(sheet, UiKit.Title("KitSheet.Title"), sheet.CloseButton = UiKit.CloseButton(), [sheet.Tabs, .. sheet.TabContents]);
    }

    /// <summary>Applies a state to the element each time its tab is opened.</summary>
    static T WithState<T>(T element, Action<T> applyState) where T : Component
    {
        element.Object.Add(new StateSetter(() => applyState(element)));
        return element;
    }

    sealed class StateSetter(Action applyState) : Component
    {
        protected override void OnEnabled() => this.WaitRealtime(applyState, 0);
    }
}
