using Mirevale.Editor.Tools;

namespace Mirevale.Editor.View;

/// <summary>The way out of the editor.</summary>
public class MapEditorMenu : UIContainer<MapEditorMenuData>
{
    public MButton PlayButton, SaveButton, ExitButton, CloseButton, HomeButton;
    public Label StatusText;

    MapEditor Editor => Data.Editor;

    public override void Init()
    {
        HideOnBackgroundClick = true;
        CloseButton.OnClickEvent += Hide;
        PlayButton.OnClickEvent += () => HideAnd(() => Editor.StartPlayTest().Forget());
        SaveButton.OnClickEvent += () => Save().Forget();
        ExitButton.OnClickEvent += () => Exit().Forget();
        HomeButton.OnClickEvent += () => HideAnd(() => Editor.Do(EditorCommand.Home));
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

    void HideAnd(Action next)
    {
        Hide();
        next();
    }

    async Task Save()
    {
        await Editor.Save();
        Draw();
    }

    /// <summary>Stays in the editor if the player closes the question without an answer.</summary>
    async Task Exit()
    {
        bool? saves = Editor.MapController.IsDirty.Value ? await MessageScreen.AskToSave(MFormat.Localize("MapNotSaved.Title"), MFormat.Localize("MapNotSaved.Message")) : false;
        if (saves == null || saves.Value && !await Editor.Save())
            return;
        Hide();
        await Editor.ExitEditor();
    }

    [Screen(typeof(MapEditorMenuData))]
    static SceneObject Screen()
    {
        var menu = new MapEditorMenu();
        return Make.Window(menu, 460, Make.Title("MapEditorMenu.Title"), menu.CloseButton = Make.CloseButton(),
            menu.StatusText = Make.Small().Centered(),
            menu.PlayButton = Make.Button("EditorCommand.Play", Paint.Sun, "play"),
            Make.Column(),   // room for the button's key
            menu.SaveButton = Make.Button("EditorCommand.Save"),
            menu.HomeButton = Make.Button("EditorCommand.Home"),
            menu.ExitButton = Make.Button("MapEditorMenu.Exit"));
    }
}
