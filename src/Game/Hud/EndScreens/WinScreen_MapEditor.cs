using Mirevale.Editor.View;

namespace Mirevale.Hud.EndScreens;

/// <summary>The end of a player-made map that was won.</summary>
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

    /// <summary>Whoever tries his own map goes on building.</summary>
    [Template("Prefabs/UI/EndScreens/WinScreen_MapEditor")]
    static SceneObject Screen()
    {
        var screen = new WinScreen_MapEditor();
        return CreateDialog(screen, UiKit.Title("title.win"),
            UiKit.SettingRow("WinScreen.CompletedIn", screen.CompletedInText = UiKit.Number()),
            UiKit.SettingRow("WinScreen.Kills", screen.KillsText = UiKit.Number()),
            UiKit.CompactButtonRow(
                screen.RestartButton = UiKit.Button("Button.Restart", icon: "restart").WithKey(InputAction.Retry),
                screen.EditButton = UiKit.Button("MapScreen.Edit", MapEditorInGameUI.IsTest ? Palette.Sun : null, "editor"),
                screen.LeaveButton = UiKit.Button("Button.Menu", MapEditorInGameUI.IsTest ? null : Palette.Sun, "menu")));
    }
}
