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
        MapEnd.Lead(LeaveButton, EditButton, RestartButton, RestoreUIState);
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
        return Dialog(screen, Make.Title("title.win"),
            Make.Setting("WinScreen.CompletedIn", screen.CompletedInText = Make.Number()),
            Make.Setting("WinScreen.Kills", screen.KillsText = Make.Number()),
            Make.ManyAnswers(
                screen.RestartButton = Make.Button("Button.Restart", icon: "restart").WithKey(InputAction.Retry),
                screen.EditButton = Make.Button("MapScreen.Edit", MapEditorInGameUI.IsTest ? Paint.Sun : null, "editor"),
                screen.LeaveButton = Make.Button("Button.Menu", MapEditorInGameUI.IsTest ? null : Paint.Sun, "menu")));
    }
}
