using Mirevale.Gameplay.Roles;
using Mirevale.Hud;
using Mirevale.LevelObjects.Goals;
using Mirevale.LevelObjects.Items;

namespace Mirevale.Gameplay.Stages;

/// <summary>A place in a level that holds a figure until it is off again: a run-up, a ledge, a ladder. A level is a chain of them.</summary>
public abstract class StageController : Component
{
    /// <summary>Who arrives here first sees what is offered before a start.</summary>
    public bool ActivateBeforeGroup;

    /// <summary>Shows whether the player comes back here.</summary>
    public StageFlag stageFlag;

    /// <summary>Used if the level begins here.</summary>
    public MysteryBoxSpawnpoint MysteryBoxSpawnpoint;

    /// <summary>How many game seconds it stays closed, so that a figure just thrown out doesn't fall back in.</summary>
    public float EnterCooldownAfterExit = 1;
    public SceneEvent OnStartEvent = new();

    public abstract StageType Type { get; }

    /// <summary>The figure that is on it.</summary>
    public SController? Stick { get; private set; }
    public MReactiveProperty<StageState> State { get; } = new(StageState.None);
    public bool IsInitialized { get; private set; }

    /// <summary>The game time until which it stays closed.</summary>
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

    /// <summary>The player has come by, and will come back to it.</summary>
    [SceneCall]
    public void BecomeCheckpoint() => LevelController.instance.SetCheckpointStage(this);

    public virtual void Init()
    {
        State.OnChanged += OnStateChanged;
        IsInitialized = true;
        this.Follow(LevelController.instance.CheckpointStage, (_, next) => OnBecomeCheckpointStage(next == this));
    }

    /// <summary>Every frame in which the player is on it and the game isn't paused.</summary>
    public virtual void Tick()
    {
    }

    /// <summary>Sends the figure on at once, whatever it is doing here.</summary>
    public virtual void ForceExitStage()
    {
    }

    /// <summary>The player waited here for his start, and may have chosen other equipment.</summary>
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

    /// <summary>The figure started and is off.</summary>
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
