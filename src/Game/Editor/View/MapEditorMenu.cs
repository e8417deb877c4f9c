using Mirevale.Editor.Tools;

namespace Mirevale.Editor.View;

/// <summary>The map editor's menu, for testing, saving and leaving the map.</summary>
public class MapEditorMenu : UIContainer<MapEditorMenuData>
{
    public MButton PlayButton, SaveButton, ExitButton, CloseButton, HomeButton;
    public Label StatusText;

    MapEditor Editor => Data.Editor;

    public override void Init()
    {
        HideOnBackgroundClick = true;
        CloseButton.OnClickEvent += Hide;
        PlayButton.OnClickEvent += () => HideAndRun(() => Editor.StartPlayTest().Forget());
        SaveButton.OnClickEvent += () => Save().Forget();
        ExitButton.OnClickEvent += () => Exit().Forget();
        HomeButton.OnClickEvent += () => HideAndRun(() => Editor.Execute(EditorCommand.Home));
    }

    public override void OnShow() => Draw();

    public override void OnHide()
    {
    }

    void Draw()
    {
        bool isUnsaved = Editor.MapController.IsDirty.Value;
        SaveButton.SetInteractiable(isUnsaved);
        StatusText.Text = MFormat.Localize(isUnsaved ? "MapStatus.Unsaved" : "MapStatus.Saved");
    }

    void HideAndRun(Action action)
    {
        Hide();
        action();
    }

    async Task Save()
    {
        await Editor.Save();
        Draw();
    }

    /// <summary>Leaves the editor after asking the player whether to save any changes. Stays if they close the question without answering.</summary>
    async Task Exit()
    {
        bool? shouldSave = Editor.MapController.IsDirty.Value ? await MessageScreen.AskToSave(MFormat.Localize("MapNotSaved.Title"), MFormat.Localize("MapNotSaved.Message")) : false;
        if (shouldSave == null || shouldSave.Value && !await Editor.Save())
            return;
        Hide();
        await Editor.ExitEditor();
    }

    [Screen(typeof(MapEditorMenuData))]
    static SceneObject BuildScreen()
    {
        var menu = new MapEditorMenu();
        return UiKit.Window(menu, 460, UiKit.Title("MapEditorMenu.Title"), menu.CloseButton = UiKit.CloseButton(),
            menu.StatusText = UiKit.Caption().Centered(),
            menu.PlayButton = UiKit.Button("EditorCommand.Play", Palette.Sun, "play"),
            UiKit.Column(),   // makes room for the key hint on the button above
            menu.SaveButton = UiKit.Button("EditorCommand.Save"),
            menu.HomeButton = UiKit.Button("EditorCommand.Home"),
            menu.ExitButton = UiKit.Button("MapEditorMenu.Exit"));
    }
}
