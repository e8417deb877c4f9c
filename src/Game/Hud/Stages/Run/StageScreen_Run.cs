using Mirevale.Gameplay;
using Mirevale.Gameplay.Stages.Run;
using static Mirevale.Gameplay.Stages.Run.RunStageController;

namespace Mirevale.Hud.Stages.Run;

/// <summary>Held back and let go, the figure runs; in the jump zone its flight is aimed.</summary>
public class StageScreen_Run : StageControlScreen<RunStageController>
{
    /// <summary>A faster start counts as practice: after a few of them the tip is no longer shown.</summary>
    const float GoodSpeed = 0.5f;

    public Animator Animator;

    /// <summary>The speed of a start without charge and of one with the full, as shares of the stage's full speed.</summary>
    public Vector2 RunSpeedMinMax;
    public SceneObject BeforeStartGroup;
    public SceneObject AfterStartGroup;
    public MButton LeftButton;
    public MButton RightButton;

    /// <summary>Doesn't wait for the end of the zone.</summary>
    public MButton ForcedJumpButton;
    public ChargeableButton StartButton;

    /// <summary>Seen by those who still get the stage's tip.</summary>
    public List<SceneObject> Hints = [];

    readonly EngineLogger _log = new("StageScreen_Run");
    float _pressedTime;

    /// <summary>Whether the start button fills by itself to show that it wants to be held. Ends with the first press.</summary>
    bool _isDemonstrating;

    public event Action? OnForcedJumpEvent;

    /// <summary>Gives the speed, as a share of the stage's full speed.</summary>
    public event Action<float>? OnStartEvent;

    /// <summary>1 turns the arrow clockwise.</summary>
    public float RotationDirection { get; private set; }

    /// <summary>The charge of the start button.</summary>
    public float RunSpeed => StartButton.ValueCurve.At(_pressedTime);
    public List<MButton> JumpButtons => [RightButton, LeftButton, ForcedJumpButton];

    /// <summary>Lessons have hints of their own.</summary>
    bool ShouldShowHints => Stage.TipRoot.Active && !GameSystem.Rules.Teaches;

    public override void Init()
    {
        base.Init();
        ForcedJumpButton.OnClickEvent += () => OnForcedJumpEvent?.Invoke();
        StartButton.Button.OnClickEvent += OnStart;
        StartButton.Button.IsPressed.OnChanged += OnStartButtonPressed;
        this.Observe(Stage.RunState, OnRunStateChanged);
        Hints.ForEach(hint => hint.Active = ShouldShowHints);
        StartButton.EnableFillImage(_isDemonstrating = Stage.TipRoot.Active);
        ShowStarted(false);
    }

    public override void Tick()
    {
        RotationDirection = GetDirection(LeftButton, RightButton);
        _pressedTime = StartButton.Button.IsPressed.Value ? _pressedTime + Clock.RealDelta : 0;
        StartButton.Draw(_isDemonstrating ? Stage.ChargeableStartButton.AnimationValue : RunSpeed);
    }

    /// <summary>The tip leads to this screen's button.</summary>
    protected override void OnShow() => Stage.TipRoot.Get<Canvas>()!.Enabled = true;

    protected override void OnHide() => Stage.TipRoot.Get<Canvas>()!.Enabled = false;

    void OnStartButtonPressed(bool previous, bool isPressed)
    {
        StartButton.EnableFillImage(isPressed);
        if (!isPressed)
            return;
        (_pressedTime, _isDemonstrating) = (0, false);
        StartButton.Draw(RunSpeed);
        EffectsManager.Vibrate(HapticPreset.LightImpact);
    }

    void OnStart()
    {
        float speed = float.Lerp(RunSpeedMinMax.X, RunSpeedMinMax.Y, Math.Clamp(RunSpeed, 0, 1));
        if (speed > GoodSpeed)
            Game.Data.Other.RunStagesJumpedOk++;
        _log.Info($"Run {speed}");
        OnStartEvent?.Invoke(speed);
    }

    void OnRunStateChanged(RunStageState previous, RunStageState next)
    {
        if (next == RunStageState.IsRunning)
            ShowStarted(true);
        if (next is RunStageState.IsRunning or RunStageState.IsInZone)
            AllowAiming(next == RunStageState.IsInZone);
        if (next == RunStageState.IsInZone && !GameSystem.Rules.Teaches)
            Animator.Play("Idle");
    }

    void AllowAiming(bool allow)
    {
        JumpButtons.ForEach(button => button.Enable(allow));
        Hints.ForEach(hint => hint.Active = allow && ShouldShowHints);
    }

    void ShowStarted(bool isStarted)
    {
        BeforeStartGroup.Active = !isStarted;
        AfterStartGroup.Active = isStarted;
    }
}
