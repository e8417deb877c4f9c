using Mirevale.Gameplay;
using Mirevale.Gameplay.Stages.Run;
using static Mirevale.Gameplay.Stages.Run.RunStageController;

namespace Mirevale.Hud.Stages.Run;

/// <summary>The controls for a run-up: hold the start button to charge, release it to run, then aim the jump in the jump zone.</summary>
public class StageScreen_Run : StageControlScreen<RunStageController>
{
    const float GoodSpeed = 0.5f;   // players who start faster than this have understood the tip

    public Animator Animator;

    /// <summary>The running speeds at zero and full charge, as fractions of the stage's top speed.</summary>
    public Vector2 RunSpeedMinMax;
    public SceneObject BeforeStartGroup;
    public SceneObject AfterStartGroup;
    public MButton LeftButton;
    public MButton RightButton;

    /// <summary>Jumps immediately instead of at the end of the jump zone.</summary>
    public MButton ForcedJumpButton;
    public ChargeableButton StartButton;

    /// <summary>Hints that are only visible while the stage's own tip is visible.</summary>
    public List<SceneObject> Hints = [];

    readonly EngineLogger _log = new("StageScreen_Run");
    float _pressedTime;

    /// <summary>Whether the start button is charging on its own, to show players they have to hold it. Stops when they first press it.</summary>
    bool _isDemonstrating;

    public event Action? OnForcedJumpEvent;

    /// <summary>Raised when the player releases the start button, with the speed as a fraction of the stage's top speed.</summary>
    public event Action<float>? OnStartEvent;

    public float RotationDirection { get; private set; }   // −1 turns the arrow counter-clockwise, 1 clockwise

    /// <summary>The charge of the start button, from 0 to 1.</summary>
    public float RunSpeed => StartButton.ValueCurve.Evaluate(_pressedTime);
    public List<MButton> JumpButtons => [RightButton, LeftButton, ForcedJumpButton];

    /// <summary>Whether to show hints. Tutorials have their own.</summary>
    bool ShouldShowHints => Stage.TipRoot.Active && !GameSystem.Rules.IsTutorial;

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
        RotationDirection = GetDirection(LeftButton, RightButton, Stage.AimAngle);
        _pressedTime = StartButton.Button.IsPressed.Value ? _pressedTime + Clock.RealDelta : 0;
        StartButton.Draw(_isDemonstrating ? Stage.ChargeableStartButton.AnimationValue : RunSpeed);
    }

    /// <summary>Shows the stage's tip, which explains this screen's start button.</summary>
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
        if (next == RunStageState.IsInZone && !GameSystem.Rules.IsTutorial)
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
