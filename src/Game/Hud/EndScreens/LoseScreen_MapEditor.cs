namespace Mirevale.Hud.EndScreens;

/// <summary>The lose screen for player-made maps.</summary>
public class LoseScreen_MapEditor : LoseScreen
{
    public MButton LeaveButton;
    public MButton EditButton;
    public MButton RestartButton;

    public override void Init()
    {
        base.Init();
        MapExit.BindButtons(LeaveButton, EditButton, RestartButton, RestoreUIState);
    }

    [Template("Prefabs/UI/EndScreens/LoseScreen_MapEditor")]
    static SceneObject BuildScreen()
    {
        var screen = new LoseScreen_MapEditor { LoseAudio = AudioInfoSO.Get("Lose") };
        return HudParts.CreateDialog(screen, "dazed", screen.LoseText = UiKit.Title(),
            UiKit.CompactButtonRow(
                screen.RestartButton = UiKit.Button("Button.Restart", Palette.Sun, "restart").PressedBy(InputAction.Retry),
                screen.EditButton = UiKit.Button("MapScreen.Edit", icon: "editor"),
                screen.LeaveButton = UiKit.Button("Button.Menu", icon: "menu").WithKey(InputAction.Back)));
    }
}
