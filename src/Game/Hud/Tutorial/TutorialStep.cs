using Mirevale.Hud.Tutorial.Actions;
using Mirevale.Hud.Tutorial.Conditions;

namespace Mirevale.Hud.Tutorial;

/// <summary>One thing that the player learns. It comes when all its enter conditions hold; then any list of conditions that holds as a whole ends it.</summary>
public class TutorialStep : Component
{
    /// <summary>Once completed it may come again.</summary>
    public bool CanBeRepeated;
    public List<TutorialCondition> EnterConditions = [], CancelConditions = [], CompleteConditions = [];

    /// <summary>One after the other. Those of the exit also follow a cancelled step.</summary>
    public List<TutorialAction> EnterActions = [], ExitActions = [];

    readonly EngineLogger _log = new("TutorialStep");
    Routine? _activeRoutine;

    /// <summary>Given every time.</summary>
    public event Action<TutorialStep>? OnCompleted;

    /// <summary>The exit is over, and the step may come again.</summary>
    public event Action<TutorialStep>? OnLeft;

    public TutorialStepState State { get; private set; }

    /// <summary>From its entry until its exit is over.</summary>
    public bool IsBusy => _activeRoutine != null;

    public bool CanEnter => State == TutorialStepState.None && !IsBusy && EnterConditions.TrueForAll(IsMet);

    public void Enter()
    {
        State = TutorialStepState.Running;
        _activeRoutine = Run(RunActions(EnterActions));
    }

    /// <summary>Every frame, also while its first actions still wait.</summary>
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
        OnLeft?.Invoke(this);
    }

    static IEnumerator<After> RunActions(List<TutorialAction> actions)
    {
        foreach (TutorialAction action in actions)
            if (action.Execute() is { } wait)
                yield return wait;
    }

    static bool IsMet(TutorialCondition condition) => condition.Evaluate();
}
