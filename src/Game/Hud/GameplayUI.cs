using Korvo.Audio;
using Mirevale.Gameplay;
using Mirevale.Gameplay.Roles;
using Mirevale.Hud.EndScreens;
using Mirevale.Hud.Weapons;
using Mirevale.Hud.Widgets;
using Mirevale.Progression.Levels;
using Mirevale.Ui.Screens.Notifications;

namespace Mirevale.Hud;

/// <summary>The HUD: objectives, health, time and the player's controls.</summary>
public partial class GameplayUI : Component
{
    const string RagdollControlScreenPath = "Prefabs/UI/InGame/ControlScreen_Ragdoll";
    const float MinVisibleBlood = 0.01f;   // below this amount, the overlay is hidden
    const float MinVisibleHealth = 0.05f;   // fraction of the health bar that stays filled until the player dies
    const float CountdownTime = 5;   // the clock ticks for this many seconds before time runs out

    public static GameplayUI inst;

    public UiRect Root;
    public UiGroup RootGroup;

    /// <summary>The buttons that appear when the player sets off.</summary>
    public SceneObject GameplayGroup;
    public StuckAdvisor StuckAdvisor;
    public SceneObject ObjectivesContainer;
    public Template ObjectivePresenterTemplate;
    public UIFillbar Healthbar;
    public SceneObject TimerGroup;
    public Label TimerText;
    public Label FpsText;
    public Gradient TimerGradient;   // colours from full time to no time left
    public AudioInfoSO TickAudio;
    public Image BloodOverlayImage;
    public float bloodDecreaseSpeed = 0.5f;   // per second
    public float maxBloodAlpha = 0.4f;

    float _bloodScreenAmount;

    public ControlScreen_Ragdoll RagdollControls { get; private set; }

    /// <summary>Whether the timer or a boss's health bar is at the top centre of the screen.</summary>
    public bool IsTopCenterOccupied => TimerGroup.Active || Root.GetInChildren<BossBar>() != null;

    /// <summary>Toggles the HUD, e.g. for screenshots.</summary>
    [ConsoleAction(0)]
    public static void ToggleGameplayUI()
    {
        if (inst.Exists())
            inst.SetVisible(inst.RootGroup.Alpha == 0);
    }

    public void Init()
    {
        inst = this;
        InitButtons();
    }

    /// <summary>Sets up the HUD for a new level. By now, the first stage may have pushed its own controls.</summary>
    public void InitInGame()
    {
        SController stick = SPlayer.instance.controller;
        Show(true);
        RagdollControls = InstantiateControlScreen<ControlScreen_Ragdoll>(Assets.Get<Template>(RagdollControlScreenPath)!);
        RagdollControls.Setup(stick);
        RagdollControls.Init();
        InsertAtBottom(RagdollControls);
        stick.SubscribeToHealthChanged((_, health) => Healthbar.Set(health.Percent > 0 ? Math.Max(health.Percent, MinVisibleHealth) : 0, instant: false), callOnSubscribe: true);
        foreach (LevelObjective objective in GameSystem.inst.Objectives)
            if (objective.Type != LevelObjectiveType.TriggerActivated)
                ObjectivePresenterTemplate.Create<LevelObjectivePresenter>(ObjectivesContainer).Init(objective);
        ObjectivesContainer.Active = ObjectivesContainer.Children.Count > 0;   // if empty, it would still indent the health bar
        TimerGroup.Active = GameSystem.inst.CurrentLevelInfo.hasTimeLimit;
        SubscribeToLevel();
        PointerAim.BeginLevel();
    }

    /// <summary>Updates the HUD, and the player's controls unless the game is paused.</summary>
    public void Tick()
    {
        if (!Clock.IsPaused && Root.Object.Active)
            CurrentScreen?.Tick();
        foreach (MButton button in _cornerButtons)
            button.SetClickThrough(CurrentScreen is ControlScreen_Weapon);   // players may want to shoot at something behind it
        PointerAim.Tick();
        if (GameSystem.inst is { CanTryAgain: true } level && Array.Exists(level.LostWhileAiming ? [InputAction.Retry] : RetryKeys, InputSystem.GetKeyDown))
            level.TryAgain();
        if (BloodOverlayImage.Enabled)
            ShowBlood(_bloodScreenAmount - Clock.Delta * bloodDecreaseSpeed);
    }

    public void DisposeOnGameEnd() => DisposeControlScreens();

    /// <summary>Shows or hides the HUD. Hiding it releases any controls the player is holding.</summary>
    public void Show(bool show)
    {
        Root.Object.Active = show;
        CurrentScreen?.Show(show);
    }

    /// <summary>Makes the HUD visible or invisible. The controls keep working either way.</summary>
    public void SetVisible(bool visible) => RootGroup.Alpha = visible ? 1 : 0;

    public void DrawTimer(float secondsLeft, float elapsedFraction, bool animate)
    {
        TimerText.Text = MFormat.TimeSpanMs(TimeSpan.FromSeconds(secondsLeft));
        TimerText.Color = TimerGradient.Evaluate(elapsedFraction);
        if (!animate)
            return;
        Tween.Complete(TimerText.Object);
        TimerText.Object.PunchScale(new(secondsLeft < CountdownTime ? 0.3f : 0.1f), 0.15f);
        if (secondsLeft < CountdownTime)
            AudioManager.Instance.Play2D(TickAudio);
    }

    /// <summary>Reddens the edges of the screen, unless the player has turned off blood. Amounts add up to 1 at most.</summary>
    public void AddBloodScreen(float amount)
    {
        if (Game.Data.Settings.EnableBlood)
            ShowBlood(_bloodScreenAmount + amount);
    }

    /// <summary>Opens the win or lose screen for the level's type.</summary>
    public void ShowGameplayEndScreen(GameEndData data)
    {
        ScreenManager.inst.HideAll();   // other screens may be open, because the time limit and the delay before the end screen ignore pauses
        UINotificationManager.inst.Clear();
        Show(false);
        SO_LevelType levelType = GameSystem.Rules;
        if (GameSystem.inst.Result == GameResult.Win)
            ScreenManager.inst.Create(levelType.WinScreenRef.Asset!, new WinScreenData { Stars = data.Stars, Rewards = data.Rewards, OnRewardClaimed = Game.Inst.minigameManager.TryShowMinigameScreen, GameEnd = data });
        else
            ScreenManager.inst.Create(levelType.LoseScreenRef.Asset!, new LoseScreenData { Failure = data.Failure });
    }

    void ShowBlood(float amount)
    {
        _bloodScreenAmount = Math.Clamp(amount, 0, 1);
        BloodOverlayImage.Enabled = _bloodScreenAmount > MinVisibleBlood;
        BloodOverlayImage.Color = BloodOverlayImage.Color with { A = _bloodScreenAmount * maxBloodAlpha };
    }
}
