using Mirevale.Gameplay.Roles;
using Mirevale.Hud;
using Mirevale.LevelObjects.Goals;
using Mirevale.LevelObjects.Items;

namespace Mirevale.Gameplay.Stages;

/// <summary>A place where the player waits before setting off, e.g. a run-up, a ledge or a ladder. A level is a chain of stages.</summary>
public abstract class StageController : Component
{
    /// <summary>Whether to show the controls that are only available before setting off, e.g. the shop.</summary>
    public bool ActivateBeforeGroup;

    /// <summary>Shows whether this stage is the checkpoint.</summary>
    public StageFlag stageFlag;

    /// <summary>Where a mystery box can appear if the level starts here.</summary>
    public MysteryBoxSpawnpoint MysteryBoxSpawnpoint;

    /// <summary>How long the stage can't be entered after a figure leaves it, in seconds (game time). Otherwise, the figure could fall straight back in.</summary>
    public float EnterCooldownAfterExit = 1;
    public SceneEvent OnStartEvent = new();

    public abstract StageType Type { get; }

    /// <summary>The figure on this stage, or null.</summary>
    public SController? Stick { get; private set; }
    public MReactiveProperty<StageState> State { get; } = new(StageState.None);
    public bool IsInitialized { get; private set; }

    /// <summary>When the stage can be entered again, in game time.</summary>
    public double CanEnterTime { get; private set; } = double.MinValue;
    public bool CanEnter => Clock.Now > CanEnterTime;

    public void AddStick(SController stick)
    {
        State.Value = StageState.BeforeStart;
        Stick = stick;
        SPlayer.instance.controller.OnEnterStage();
        OnStickAdded();
        LevelController.instance.SetCurrentStage(this);
        if (ActivateBeforeGroup)
            GameUI.Inst.ShowBeforeGame(true);
    }

    public void RemoveStick()
    {
        OnStickRemoving();
        State.Value = StageState.None;
        Stick = null;
        LevelController.instance.SetCurrentStage(null);
    }

    /// <summary>Makes this stage the checkpoint without stopping the player.</summary>
    [SceneCall]
    public void BecomeCheckpoint() => LevelController.instance.SetCheckpointStage(this);

    public virtual void Init()
    {
        State.OnChanged += OnStateChanged;
        IsInitialized = true;
        this.Observe(LevelController.instance.CheckpointStage, (_, next) => OnBecomeCheckpointStage(next == this));
    }

    /// <summary>Called every frame while the player is on the stage, except during pauses.</summary>
    public virtual void Tick()
    {
    }

    /// <summary>Makes the figure leave immediately.</summary>
    public virtual void ForceExitStage()
    {
    }

    /// <summary>Called when the player closes the shop while waiting here, possibly with different equipment.</summary>
    public virtual void OnShopClosed()
    {
    }

    protected virtual void OnBecomeCheckpointStage(bool isCheckpoint) => stageFlag.SetFlagState(isCheckpoint ? StageFlagState.active : StageFlagState.none);

    protected virtual void OnStickAdded()
    {
    }

    protected virtual void OnStickRemoving()
    {
    }

    /// <summary>Called when the figure leaves after setting off.</summary>
    protected virtual void OnExitStage()
    {
        if (Type != StageType.Vehicle)
            LevelController.instance.StagesLeftThisRound++;
        CanEnterTime = Clock.Now + EnterCooldownAfterExit;
    }

    void OnStateChanged(StageState previous, StageState next)
    {
        if (next == StageState.AfterStart)
            BeginPlay();
        else if (previous == StageState.AfterStart && next == StageState.None)
            OnExitStage();
    }

    void BeginPlay()
    {
        if (LevelController.instance.IsFirstStageThisRound)
            GameSystem.inst.StartGameplay();
        GameUI.Inst.ShowBeforeStartUI(false);
        OnStartEvent.Invoke();
    }
}
