using Mirevale.Editor.View;

namespace Mirevale.Hud.EndScreens;

/// <summary>The win screen for player-made maps.</summary>
public class WinScreen_MapEditor : WinScreen
{
    public MButton LeaveButton;
    public MButton EditButton;
    public MButton RestartButton;
    public Label CompletedInText;
    public Label KillsText;

    public override void Init()
    {
        base.Init();
        MapExit.BindButtons(LeaveButton, EditButton, RestartButton, RestoreUIState);
    }

    public override void OnShow()
    {
        base.OnShow();
        CompletedInText.Text = MFormat.TimeSpanMs(TimeSpan.FromSeconds(Data.GameEnd.CompleteTime));
        KillsText.Text = MFormat.Amount(Data.GameEnd.Kills);
    }

    /// <summary>Creates the screen. The highlighted button returns to the editor after a playtest, and to the menu otherwise.</summary>
    [Template("Prefabs/UI/EndScreens/WinScreen_MapEditor")]
    static SceneObject BuildScreen()
    {
        var screen = new WinScreen_MapEditor();
        return CreateDialog(screen, UiKit.Title("title.win"),
            UiKit.SettingRow("WinScreen.CompletedIn", screen.CompletedInText = UiKit.Number()),
            UiKit.SettingRow("WinScreen.Kills", screen.KillsText = UiKit.Number()),
            UiKit.CompactButtonRow(
                screen.RestartButton = UiKit.Button("Button.Restart", icon: "restart").WithKey(InputAction.Retry),
                screen.EditButton = UiKit.Button("MapScreen.Edit", MapEditorInGameUI.IsPlaytest ? Palette.Sun : null, "editor"),
                screen.LeaveButton = UiKit.Button("Button.Menu", MapEditorInGameUI.IsPlaytest ? null : Palette.Sun, "menu")));
    }
}
