using Mirevale.Gameplay;
using Mirevale.Gameplay.Cheats;
using Mirevale.Gameplay.Stages;
using Mirevale.Progression.Campaign;

namespace Mirevale.Hud;

/// <summary>Handles the buttons for pausing, restarting and leaving the level.</summary>
public partial class GameplayUI
{
    /// <summary>The keys that restart a lost level before the lose screen opens. That screen's restart button uses the same keys.</summary>
    static readonly InputAction[] RetryKeys = [InputAction.Retry, InputAction.Shoot, InputAction.Confirm];

    public MButton PauseButton;
    public MButton RestartButton;

    /// <summary>Returns the player to the checkpoint. The button also shows the number of lives left.</summary>
    public MButton CheckpointButton;
    public MButton ExitButton;
    public MButton CheatsButton;
    public SceneObject CheatsActive, CheatsNotActive;

    MButton[] _cornerButtons;
    StageController? _restartOfferCheckpoint;

    /// <summary>Updates which of the buttons for restarting, returning to the checkpoint and leaving are visible.</summary>
    public void UpdateRestartUI()
    {
        GameSystem level = GameSystem.inst;
        RestartButton.EnableRootGO(GameSystem.IsRestartable && !level.CanReturnToCheckpoint);
        CheckpointButton.EnableRootGO(GameSystem.IsRestartable && level.CanReturnToCheckpoint);
        CheckpointButton.SetInteractiable(level.CanExecuteReturnCheckpoint);
        CheckpointButton.Text!.Text = $"{level.Lifes.Value}";
        ExitButton.EnableRootGO(GameSystem.IsCampaign);
    }

    void InitButtons()
    {
        _cornerButtons = [PauseButton, RestartButton, CheckpointButton, ExitButton, CheatsButton];
        PauseButton.OnClickEvent += Pause;
        RestartButton.OnClickEvent += Restart;
        CheckpointButton.OnClickEvent += ReturnToCheckpoint;
        StuckAdvisor.RescueButton.OnClickEvent += static () => GameSystem.inst.ForgiveFall();
        ExitButton.OnClickEvent += static () => CampaignManager.inst.TryLeaveLevel(static _ => { });
        CheatsButton.OnClickEvent += OpenCheats;
        this.Observe(ScreenManager.inst.OnNothingToClose, TryPause);
    }

    void SubscribeToLevel()
    {
        GameSystem level = GameSystem.inst;
        PauseButton.Enable(GameSystem.Rules.AllowsDistractions);
        this.Observe(level.StateProperty, (_, state) => GameplayGroup.Active = state != GameState.BeforeGameplay);
        level.Lifes.OnChanged += (_, _) => UpdateRestartUI();
        level.levelController.CurrentStage.OnChanged += (_, _) => UpdateRestartUI();
        UpdateRestartUI();
        this.Observe(Game.DataController.OnCheatsChanged, DrawCheatsUI);
        DrawCheatsUI();
    }

    void DrawCheatsUI()
    {
        GameSystem level = GameSystem.inst;
        CheatsButton.EnableRootGO(level.GetGameModeAllowsCheats() && level.Cheats.ShowInGameplayUIRequirement.Check().Success);
        CheatsActive.Active = CheatsController.Current.Enabled;
        CheatsNotActive.Active = !CheatsController.Current.Enabled;
    }

    static void OpenCheats()
    {
        GameSystem level = GameSystem.inst;
        ScreenManager.inst.Create(new CheatsScreenData
        {
            IsBlocked = !level.CanUseCheatsOnCurrentLevel(),
            BlockedText = MFormat.Localize("CheatsAfterLevelComplete", MFormat.Localize(level.CurrentLevelInfo.LocalizationKey)),
        });
    }

    /// <summary>Restarts the level. Asks first if the player has reached a checkpoint or respawned, because the same key only returned them to the checkpoint while they had lives left.</summary>
    static void Restart()
    {
        GameSystem level = GameSystem.inst;
        if (!level.HasRespawned && level.levelController.IsAtFirstStage)
        {
            level.RestartLevel();
            return;
        }
        OfferRestart("Restart.Message", static () => { });
    }

    /// <summary>Returns to the checkpoint. In player-made maps, may offer a restart first if all remaining goals are behind the checkpoint, because the player may be unable to reach them.</summary>
    void ReturnToCheckpoint()
    {
        GameSystem level = GameSystem.inst;
        if (level.Map != null && level.levelController is { IsAtFirstStage: false, inGameRestartTime: > 0, CheckpointStage.Value: { } stage } && stage != _restartOfferCheckpoint && level.HasPassedAllGoals(stage.Object.Position.X))
        {
            _restartOfferCheckpoint = stage;   // only ask once per checkpoint, because some maps simply lead back to the left
            OfferRestart("Restart.LeftBehind", level.ReturnToCheckpoint);
        }
        else
            level.ReturnToCheckpoint();
    }

    static void OfferRestart(string messageKey, Action onDecline)
    {
        GameSystem level = GameSystem.inst;
        UIContainer dialog = MessageScreen.YesNo(MFormat.Localize("Restart.Title"), MFormat.Localize(messageKey), shouldRestart =>
        {
            if (shouldRestart)
                level.RestartLevel();
            else
                onDecline();
        });
        Clock.Pause(dialog);
        dialog.OutlivesScene = false;   // the time limit may end the level while the dialog is open
    }

    void TryPause()
    {
        if (PauseButton.Root.Object.ActiveInScene)
            Pause();
    }

    static void Pause() => ScreenManager.inst.Create(new PauseScreenData());
}
