using Mirevale.Gameplay;

namespace Mirevale.LevelObjects.Triggers;

/// <summary>Invokes events when something enters, stays in or leaves this zone, once or repeatedly.</summary>
public partial class MapEvent : Component, ITriggerListener, ILevelRestartable, IStuckExemption
{
    public LayerSet triggerMask;
    public MapEventTrigger? triggerEnterEvent;
    public MapEventTrigger? triggerStayEvent;
    public MapEventTrigger? triggerExitEvent;

    Routine? _delayedAction;

    /// <summary>Whether a delayed event is pending. Until it happens, this zone doesn't invoke any others.</summary>
    public bool isInvokingSomeEvent => _delayedAction is { IsOver: false };

    bool IStuckExemption.IsPlayerWaiting => isInvokingSomeEvent;

    public void TriggerEntered(Collider own, Collider other) => TryInvoke(triggerEnterEvent, other);

    public void TriggerStays(Collider own, Collider other) => TryInvoke(triggerStayEvent, other);

    public void TriggerExited(Collider own, Collider other) => TryInvoke(triggerExitEvent, other);

    public virtual void OnLevelRestart()
    {
        _delayedAction?.Stop();
        foreach (MapEventTrigger? trigger in new[] { triggerEnterEvent, triggerStayEvent, triggerExitEvent })
            if (trigger is { currentEventState: EventState.used })
                trigger.currentEventState = EventState.ready_to_use;
    }

    protected override void OnCreated() => this.Listen<OnInGameRestartEvent>(_ => OnLevelRestart());

    void TryInvoke(MapEventTrigger? trigger, Collider other)
    {
        if (trigger != null && !isInvokingSomeEvent && triggerMask.Has(other.Object.Layer) && trigger.IsReady)
            InvokeEvent(trigger);
    }

    void InvokeEvent(MapEventTrigger trigger)
    {
        trigger.Use();
        MapEventAction action = trigger.triggerEvent;
        if (action.invokeDelay == 0)
            action.actionEvent.Invoke();
        else
            _delayedAction = TimedTaskManager.instance.RunAction(action.actionEvent.Invoke, action.invokeDelay);
    }
}
