namespace Mirevale.Stick.Behaviour.Moods;

/// <summary>Shows one state of a figure, a moment after the figure gets into it.</summary>
public abstract class StickStateAnimator : Component
{
    public StickState TargetState;

    /// <summary>From and to which states; any if there are none.</summary>
    public List<StickState> EnterStates = [], ExitStates = [];

    /// <summary>In seconds.</summary>
    public Vector2 EnterDelayRange = new(1, 0.5f), ExitDelayRange = new(1, 0.5f);

    public StickStateController StateController { get; private set; }
    public bool IsActive { get; private set; }

    public void Init(StickStateController stateController)
    {
        StateController = stateController;
        this.Observe(stateController.State, OnStateChanged);
    }

    public bool CheckStateTransition(StickState state, bool enter) => (enter ? EnterStates : ExitStates) is var allowed && (allowed.Count == 0 || allowed.Contains(state));

    protected virtual void OnEnter(StickState before)
    {
    }

    protected virtual void OnExit(StickState after)
    {
    }

    /// <summary>Death ends everything at once.</summary>
    void OnStateChanged(StickState before, StickState after)
    {
        if (after == StickState.Dead && TargetState != StickState.Dead)
        {
            IsActive = false;
            OnExit(after);
        }
        else if (after == TargetState && CheckStateTransition(before, enter: true))
            this.Wait(() => OnTransitionDelay(before, after), MRandom.Range(EnterDelayRange));
        else if (before == TargetState && CheckStateTransition(after, enter: false))
            this.Wait(() => OnTransitionDelay(before, after), MRandom.Range(ExitDelayRange));
    }

    /// <summary>The figure may have moved on meanwhile: only what isn't shown begins, and only what is shown ends.</summary>
    void OnTransitionDelay(StickState before, StickState after)
    {
        bool enters = after == TargetState, isInState = StateController.State.Value == TargetState;
        if (enters != isInState || enters == IsActive)
            return;
        IsActive = enters;
        if (IsActive)
            OnEnter(before);
        else
            OnExit(after);
    }
}
