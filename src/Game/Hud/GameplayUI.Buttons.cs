using Mirevale.Gameplay;
using Mirevale.Gameplay.Cheats;
using Mirevale.Gameplay.Stages;
using Mirevale.Progression.Campaign;

namespace Mirevale.Hud;

/// <summary>The ways out of a running level, and back to its checkpoint.</summary>
public partial class GameplayUI
{
    /// <summary>Of a dead player. The yellow button of the end screen has them too.</summary>
    static readonly InputAction[] RetryKeys = [InputAction.Retry, InputAction.Shoot, InputAction.Confirm];

    public MButton PauseButton;
    public MButton RestartButton;

    /// <summary>Shows how many lives are left.</summary>
    public MButton CheckpointButton;
    public MButton ExitButton;

    /// <summary>Shows whether any are in force.</summary>
    public MButton CheatsButton;
    public SceneObject CheatsActive, CheatsNotActive;

    /// <summary>The checkpoint where a restart was last offered.</summary>
    StageController? _restartOfferedAt;

    /// <summary>After what the buttons depend on has changed.</summary>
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
        PauseButton.OnClickEvent += Pause;
        RestartButton.OnClickEvent += Restart;
        CheckpointButton.OnClickEvent += ReturnToCheckpoint;
        StuckAdvisor.RescueButton.OnClickEvent += static () => GameSystem.inst.ForgiveFall();
        ExitButton.OnClickEvent += static () => CampaignManager.inst.TryLeaveLevel(static _ => { });
        CheatsButton.OnClickEvent += OpenCheats;
        this.Observe(ScreenManager.inst.OnNothingToClose, PauseByKey);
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

    /// <summary>So far the same key only led back to his checkpoint: whoever has reached one, or has paid to go on, is asked first.</summary>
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

    /// <summary>In a player's map the checkpoint may lie beyond an enemy who still has to be beaten, with no way back. Once returning hasn't helped, the player may start over instead.</summary>
    void ReturnToCheckpoint()
    {
        GameSystem level = GameSystem.inst;
        if (level.Map != null && level.levelController is { IsAtFirstStage: false, inGameRestartTime: > 0, CheckpointStage.Value: { } stage } && stage != _restartOfferedAt && level.HasPassedAll(stage.Object.Position.X))
        {
            _restartOfferedAt = stage;   // only once: the map may simply lead back to the left
            OfferRestart("Restart.LeftBehind", level.ReturnToCheckpoint);
        }
        else
            level.ReturnToCheckpoint();
    }

    static void OfferRestart(string message, Action decline)
    {
        GameSystem level = GameSystem.inst;
        UIContainer question = MessageScreen.YesNo(MFormat.Localize("Restart.Title"), MFormat.Localize(message), shouldRestart =>
        {
            if (shouldRestart)
                level.RestartLevel();
            else
                decline();
        });
        Clock.Pause(question);
        question.OutlivesScene = false;   // nor this level, whose time may run out meanwhile
    }

    void PauseByKey()
    {
        if (PauseButton.Root.Object.ActiveInScene)
            Pause();
    }

    static void Pause() => ScreenManager.inst.Create(new PauseScreenData());
}
