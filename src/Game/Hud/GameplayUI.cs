using Korvo.Audio;
using Mirevale.DevTools;
using Mirevale.Gameplay;
using Mirevale.Gameplay.Roles;
using Mirevale.Hud.EndScreens;
using Mirevale.Hud.Weapons;
using Mirevale.Hud.Widgets;
using Mirevale.Progression.Levels;
using Mirevale.Ui.Screens.Notifications;

namespace Mirevale.Hud;

/// <summary>What the player sees over a running level: what he has to do, how he is, how much time he has, and his controls.</summary>
public partial class GameplayUI : Component
{
    const string RagdollControlScreenPath = "Prefabs/UI/InGame/ControlScreen_Ragdoll";

    /// <summary>Less blood than this isn't seen.</summary>
    const float MinVisibleBlood = 0.01f;

    /// <summary>The share of his health that is seen as long as he lives.</summary>
    const float MinVisibleHealth = 0.05f;

    /// <summary>In seconds: so long before its end the clock is heard.</summary>
    const float CountdownTime = 5;

    public static GameplayUI inst;

    public UiRect Root;
    public UiGroup RootGroup;

    /// <summary>What appears once play has begun.</summary>
    public SceneObject GameplayGroup;
    public StuckAdvisor StuckAdvisor;
    public SceneObject ObjectivesContainer;
    public Template ObjectivePresenterTemplate;
    public UIFillbar Healthbar;
    public SceneObject TimerGroup;
    public Label TimerText;
    public Label FpsText;

    /// <summary>From the whole time to none.</summary>
    public Gradient TimerGradient;
    public AudioInfoSO TickAudio;
    public Image BloodOverlayImage;

    /// <summary>How much blood dries in a second.</summary>
    public float bloodDecreaseSpeed = 0.5f;
    public float maxBloodAlpha = 0.4f;

    float _bloodScreenAmount;

    public ControlScreen_Ragdoll RagdollControls { get; private set; }

    /// <summary>Whether the clock or a boss stands between the counters.</summary>
    public bool IsTopCenterOccupied => TimerGroup.Active || Root.GetInChildren<BossBar>() != null;

    /// <summary>Clears the view for pictures, and brings everything back.</summary>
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

    /// <summary>The level is set up, and its first stage may have shown its controls already.</summary>
    public void InitInGame()
    {
        SController stick = SPlayer.instance.controller;
        Show(true);
        RagdollControls = InstantiateControlScreen<ControlScreen_Ragdoll>(Assets.Get<Template>(RagdollControlScreenPath)!);
        RagdollControls.Setup(stick);
        RagdollControls.Init();
        PutAtBottom(RagdollControls);
        stick.SubscribeToHealthChanged((_, health) => Healthbar.Set(health.Percent > 0 ? Math.Max(health.Percent, MinVisibleHealth) : 0, instant: false), callOnSubscribe: true);
        foreach (LevelObjective objective in GameSystem.inst.Objectives)
            if (objective.Type != LevelObjectiveType.TriggerActivated)
                ObjectivePresenterTemplate.Create<LevelObjectivePresenter>(ObjectivesContainer).Init(objective);
        TimerGroup.Active = GameSystem.inst.CurrentLevelInfo.hasTimeLimit;
        SubscribeToLevel();
        PointerAim.BeginLevel();
    }

    /// <summary>Controls do nothing during a pause.</summary>
    public void Tick()
    {
        if (!Clock.IsPaused && Root.Object.Active)
            CurrentScreen?.Tick();
        if (GameSystem.inst is { CanTryAgain: true } lost && Array.Exists(lost.DiedWhileAiming ? [InputAction.Retry] : RetryKeys, InputSystem.GetKeyDown))
            lost.TryAgain();
        if (BloodOverlayImage.Enabled)
            ShowBlood(_bloodScreenAmount - Clock.Delta * bloodDecreaseSpeed);
    }

    public void DisposeOnGameEnd() => DisposeControlScreens();

    /// <summary>Whatever was held is let go of when it is hidden.</summary>
    public void Show(bool show)
    {
        Root.Object.Active = show;
        CurrentScreen?.Show(show);
    }

    /// <summary>An invisible one can still be used.</summary>
    public void SetVisible(bool visible) => RootGroup.Alpha = visible ? 1 : 0;

    /// <summary>Seconds left, and what share of the time is used up, 0 to 1.</summary>
    public void DrawTimer(float time, float percent, bool animate)
    {
        TimerText.Text = MFormat.TimeSpanMs(TimeSpan.FromSeconds(time));
        TimerText.Color = TimerGradient.At(percent);
        if (!animate)
            return;
        Tween.Complete(TimerText.Object);
        TimerText.Object.PunchScale(new(time < CountdownTime ? 0.3f : 0.1f), 0.15f);
        if (time < CountdownTime)
            AudioManager.Instance.Play2D(TickAudio);
    }

    /// <summary>Reddens the edges of the screen, unless the player wants no blood; 1 is as red as it gets.</summary>
    public void AddBloodScreen(float amount)
    {
        if (Game.Data.Settings.EnableBlood)
            ShowBlood(_bloodScreenAmount + amount);
    }

    /// <summary>Whatever isn't a win is lost. Each type of level has its own screens.</summary>
    public void ShowGameplayEndScreen(GameEndData data)
    {
        ScreenManager.inst.HideAll();   // the time limit and the wait for this go on during a pause
        UINotificationManager.inst.Clear();
        Show(false);
        SO_LevelType type = GameSystem.Rules;
        if (GameSystem.inst.Result == GameResult.Win)
            ScreenManager.inst.Create(type.WinScreenRef.Asset!, new WinScreenData { Stars = data.Stars, Rewards = data.Rewards, OnRewardClaimed = Game.Inst.minigameManager.TryShowMinigameScreen, GameEnd = data });
        else
            ScreenManager.inst.Create(type.LoseScreenRef.Asset!, new LoseScreenData { Failure = data.Failure });
    }

    void ShowBlood(float amount)
    {
        _bloodScreenAmount = Math.Clamp(amount, 0, 1);
        BloodOverlayImage.Enabled = _bloodScreenAmount > MinVisibleBlood;
        BloodOverlayImage.Color = BloodOverlayImage.Color with { A = _bloodScreenAmount * maxBloodAlpha };
    }
}
