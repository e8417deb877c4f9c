namespace Mirevale.Stick.Behaviour.Moods;

/// <summary>An effect that shows a figure's state. It starts and ends with a short, random delay.</summary>
public abstract class StickStateAnimator : Component
{
    public StickState TargetState;

    /// <summary>The previous states that allow the effect to start, and the next states that allow it to end. An empty list allows any state.</summary>
    public List<StickState> EnterStates = [], ExitStates = [];
    public Vector2 EnterDelayRange = new(1, 0.5f), ExitDelayRange = new(1, 0.5f);   // seconds

    public StickStateController StateController { get; private set; }
    public bool IsActive { get; private set; }

    public void Init(StickStateController stateController)
    {
        StateController = stateController;
        this.Observe(stateController.State, OnStateChanged);
    }

    public bool CheckStateTransition(StickState state, bool isEntering) => (isEntering ? EnterStates : ExitStates) is var allowed && (allowed.Count == 0 || allowed.Contains(state));

    protected virtual void OnEnter(StickState before)
    {
    }

    protected virtual void OnExit(StickState after)
    {
    }

    /// <summary>Starts or ends the effect after a delay. Death ends it immediately.</summary>
    void OnStateChanged(StickState before, StickState after)
    {
        if (after == StickState.Dead && TargetState != StickState.Dead)
        {
            IsActive = false;
            OnExit(after);
        }
        else if (after == TargetState && CheckStateTransition(before, isEntering: true))
            this.Wait(() => OnTransitionDelay(before, after), MRandom.Range(EnterDelayRange));
        else if (before == TargetState && CheckStateTransition(after, isEntering: false))
            this.Wait(() => OnTransitionDelay(before, after), MRandom.Range(ExitDelayRange));
    }

    /// <summary>Starts or ends the effect, unless the state has changed again in the meantime.</summary>
    void OnTransitionDelay(StickState before, StickState after)
    {
        bool isEntering = after == TargetState, isInState = StateController.State.Value == TargetState;
        if (isEntering != isInState || isEntering == IsActive)
            return;
        IsActive = isEntering;
        if (IsActive)
            OnEnter(before);
        else
            OnExit(after);
    }
}
