namespace Mirevale.Hud.EndScreens;

/// <summary>The end of a player-made map that wasn't won.</summary>
public class LoseScreen_MapEditor : LoseScreen
{
    public MButton LeaveButton;
    public MButton EditButton;
    public MButton RestartButton;

    public override void Init()
    {
        base.Init();
        MapEnd.Lead(LeaveButton, EditButton, RestartButton, RestoreUIState);
    }

    [Template("Prefabs/UI/EndScreens/LoseScreen_MapEditor")]
    static SceneObject Screen()
    {
        var screen = new LoseScreen_MapEditor { LoseAudio = AudioInfoSO.Named("Lose") };
        return HudParts.Dialog(screen, "dazed", screen.LoseText = Make.Title(),
            Make.ManyAnswers(
                screen.LeaveButton = Make.Button("Button.Menu", icon: "menu").WithKey(InputAction.Back),
                screen.EditButton = Make.Button("MapScreen.Edit", icon: "editor"),
                screen.RestartButton = Make.Button("Button.Restart", Paint.Sun, "restart").PressedBy(InputAction.Retry)));
    }
}
