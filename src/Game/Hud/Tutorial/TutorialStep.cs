using Mirevale.Hud.Tutorial.Actions;
using Mirevale.Hud.Tutorial.Conditions;

namespace Mirevale.Hud.Tutorial;

/// <summary>A tutorial step. It starts when all enter conditions are met. It ends when all cancel conditions or all complete conditions are met.</summary>
public class TutorialStep : Component
{
    public bool CanBeRepeated;
    public List<TutorialCondition> EnterConditions = [], CancelConditions = [], CompleteConditions = [];

    /// <summary>The actions that run in order when the step starts and ends. Exit actions run even if the step is cancelled.</summary>
    public List<TutorialAction> EnterActions = [], ExitActions = [];

    readonly EngineLogger _log = new("TutorialStep");
    Routine? _activeRoutine;

    /// <summary>Raised every time the step is completed.</summary>
    public event Action<TutorialStep>? OnCompleted;

    /// <summary>Raised after the exit actions, when the step is ready to start again.</summary>
    public event Action<TutorialStep>? OnExited;

    public TutorialStepState State { get; private set; }

    /// <summary>Whether the step or its exit actions are still running.</summary>
    public bool IsBusy => _activeRoutine != null;

    public bool CanEnter => State == TutorialStepState.None && !IsBusy && EnterConditions.TrueForAll(IsMet);

    public void Enter()
    {
        State = TutorialStepState.Running;
        _activeRoutine = Run(RunActions(EnterActions));
    }

    /// <summary>Called every frame, even while the enter actions are still running.</summary>
    public void Tick()
    {
        if (State != TutorialStepState.Running)
            return;
        if (CancelConditions.Count > 0 && CancelConditions.TrueForAll(IsMet))
            Cancel();
        else if (CompleteConditions.Count > 0 && CompleteConditions.TrueForAll(IsMet))
            Complete();
    }

    void Cancel()
    {
        _log.Info($"Cancel! {Object.Name}");
        Leave(TutorialStepState.None);
    }

    void Complete()
    {
        _log.Info($"Complete! {Object.Name}");
        OnCompleted?.Invoke(this);
        Leave(CanBeRepeated ? TutorialStepState.None : TutorialStepState.Completed);
    }

    void Leave(TutorialStepState state)
    {
        State = state;
        _activeRoutine!.Stop();
        Run(Exit());
    }

    IEnumerator<After> Exit()
    {
        yield return After.Routine(Run(RunActions(ExitActions)));
        _activeRoutine = null;
        OnExited?.Invoke(this);
    }

    static IEnumerator<After> RunActions(List<TutorialAction> actions)
    {
        foreach (TutorialAction action in actions)
            if (action.Execute() is { } wait)
                yield return wait;
    }

    static bool IsMet(TutorialCondition condition) => condition.Evaluate();
}
