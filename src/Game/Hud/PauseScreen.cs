using Mirevale.Gameplay;
using Mirevale.Gameplay.PlayModes;
using Mirevale.Hud.EndScreens;
using Mirevale.Hud.Vehicles;
using Mirevale.Hud.Weapons;
using Mirevale.Menus.Levels;
using Mirevale.Progression.Campaign;
using Mirevale.Progression.Levels;

namespace Mirevale.Hud;

/// <summary>Pauses the game and offers ways to restart or leave the level.</summary>
public class PauseScreen : UIContainer<PauseScreenData>
{
    public UiGroup BlinkGroup;
    public MButton ContinueButton;
    public MButton MenuButton;
    public MButton RestartButton;
    public MButton LevelsButton;
    public MButton LeaveButton;

    /// <summary>The levels of the selected play mode. Empty for modes without levels.</summary>
    static List<LevelInfo> Levels => PlayModeManager.Inst.GetCurrentSelectedPlayMode()?.LevelsGroup?.levels ?? [];

    public override void Init()
    {
        ContinueButton.OnClickEvent += Hide;
        RestartButton.OnClickEvent += static () => GameSystem.inst.RestartLevel();
        LevelsButton.OnClickEvent += static () => ScreenManager.inst.Create(new LevelsPanelScreenData { Levels = Levels });
        LeaveButton.OnClickEvent += () => LeaveCampaignLevel(toMenu: false);
        MenuButton.OnClickEvent += () =>
        {
            if (GameSystem.IsCampaign)
                LeaveCampaignLevel(toMenu: true);
            else if (GameSystem.IsCustomMap)
                MapExit.LeaveMap();
            else
                GameSystem.inst.GotoMenu().Forget();
        };
    }

    public override void OnShow()
    {
        Clock.Pause(this);
        RestartButton.EnableRootGO(GameSystem.IsRestartable);
        LevelsButton.EnableRootGO(GameSystem.Rules.CanChooseLevel && Levels.Count > 0);
        LeaveButton.EnableRootGO(GameSystem.IsCampaign);
        if (GameplayUI.inst.CurrentScreen is ControlScreen_Weapon or VehicleControlScreen_Turret or VehicleControlScreen_Cannon)   // the next click may still be meant as a shot
            foreach (MButton button in new[] { RestartButton, MenuButton, LevelsButton })
                Run(button.DisableUntilInputReleased());
    }

    public override void OnHide() => Clock.Resume(this);

    /// <summary>Leaves a campaign level for the campaign map or the menu. During a run, this costs a heart, so the player has to confirm it.</summary>
    void LeaveCampaignLevel(bool toMenu) => CampaignManager.inst.TryLeaveLevel(isLeaving =>
    {
        if (isLeaving)
            Hide();
    }, toMenu);

    /// <summary>Makes the glow around the Continue button pulse once a second.</summary>
    public override void OnTick() => BlinkGroup.Alpha = 0.5f + 0.5f * MathF.Sin((float)(Clock.RealNow % 1) * MathF.Tau);

    [Screen(typeof(PauseScreenData))]
    static SceneObject BuildScreen()
    {
        var screen = new PauseScreen { BlinkGroup = new(), HideOnBackgroundClick = true };
        var glow = new SceneObject("glow")
        {
            UiRect.Fill(-6).Floating(), screen.BlinkGroup, new Image { Sprite = HudParts.GetSprite("glow"), Mode = ImageMode.Sliced, CatchesPointer = false },
        };
        screen.ContinueButton = UiKit.Button("PauseScreen.Continue", Palette.Sun, "play").With(glow);
        glow.SiblingIndex = 0;
        return HudParts.CreateDialog(screen, "asleep", UiKit.Title("PauseScreen.Title"),
            screen.LeaveButton = UiKit.Button("PauseScreen.Leave", Palette.Crimson, "quit").WithKey(InputAction.Levels),
            UiKit.ButtonRow(screen.MenuButton = UiKit.Button("Button.Menu", icon: "menu").WithKey(InputAction.Menu), screen.LevelsButton = UiKit.Button("PauseScreen.Levels", icon: "missions").WithKey(InputAction.Levels)),
            UiKit.ButtonRow(
                screen.RestartButton = UiKit.Button("Button.Restart", icon: "restart").WithKey(InputAction.Retry),
                screen.ContinueButton));
    }
}
