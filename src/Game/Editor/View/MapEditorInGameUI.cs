using Mirevale.Editor.Tools;
using Mirevale.Gameplay;
using Mirevale.Hud;
using Mirevale.Hud.Weapons;

namespace Mirevale.Editor.View;

/// <summary>The button for returning from a playtest to the editor.</summary>
public class MapEditorInGameUI : Component
{
    public MButton BackToEditorButton;

    public static bool IsPlaytest => GameSystem.mapLoadArgs is { IsEditorPlaytest: true };

    public static void ReturnToEditor() => Game.LoadMapEditor(new()
    {
        MapId = GameSystem.mapLoadArgs!.FileId,
        SessionTime = GameSystem.mapLoadArgs.SessionTime + (float)GameSystem.CurrentPlaytime,
    }).Forget();

    protected override void OnCreated() => BackToEditorButton.OnClickEvent += ReturnToEditor;

    protected override void OnStarted() => BackToEditorButton.EnableRootGO(IsPlaytest);

    protected override void OnFrame()
    {
        if (!IsPlaytest || Game.gameMode is not { IsRunning: true })
            return;
        BackToEditorButton.SetClickThrough(GameplayUI.inst.CurrentScreen is ControlScreen_Weapon);   // players may want to shoot at something behind it
        if (EditorShortcuts.Instance.shortcuts.Exists(static shortcut => shortcut.command == EditorCommand.Play && shortcut.IsPressed))
            ReturnToEditor();   // the shortcut that started the playtest also ends it
    }

    [Template("Editor/InGame")]
    static SceneObject Build()
    {
        MButton button = UiKit.IconButton("editor", HudTemplates.CornerButtonSize);
        button.Object.Add(new Tooltip { Text = static () => MFormat.FormatNameWithKey(MFormat.Localize("MapEditor.BackToEditor"), EditorShortcuts.GetKeyText(EditorCommand.Play)) });
        return new("editor button")
        {
            new Canvas { Order = 1 }, new MapEditorInGameUI { BackToEditorButton = button },
            new SceneObject("corner") { UiRect.At(Anchor.TopRight, new(HudTemplates.CornerButtonSize), new(-24, -108)), new Column(), button.Object },
        };
    }
}
