namespace Mirevale.Stick.Behaviour.Speech;

/// <summary>Changes a figure's emotions when something happens to it or to others it can see.</summary>
public class StickEventProcessor : Component
{
    readonly Dictionary<string, double> _stickEventProcessTimes = [];
    StickStateController _stateController;
    bool _hasInit;

    /// <summary>How the figure reacts to events. If null, the figure ignores all events.</summary>
    public SO_EventMappings? EventMappings;
    public float ViewDistance = 15;   // metres from the head
    public float MinSameEventDelay = 1;   // seconds (real time) before the figure reacts to the same event again

    /// <summary>Raised with the event's name after the emotions have changed.</summary>
    public event Action<string>? OnEvent;

    public void Init(StickStateController stateController)
    {
        _stateController = stateController;
        _hasInit = EventMappings != null;
    }

    /// <summary>Reacts to an event, unless the same event happened just a moment ago.</summary>
    public void ProcessEvent(string eventName)
    {
        if (!_hasInit || _stateController.State.Value == StickState.Dead || IsThrottled(eventName))
            return;
        _stickEventProcessTimes[eventName] = Clock.RealNow;
        foreach (EventMapping mapping in EventMappings!.Mappings)
            if (mapping.EventName == eventName)
                foreach ((EmotionType type, float amount) in mapping.EmotionChanges)
                    _stateController.AffectEmotion(type, amount);
        OnEvent?.Invoke(eventName);
    }

    /// <summary>Reacts to something that happened to another figure, if that figure is in view.</summary>
    public void ProcessVisibleEvent(string eventName, SController figure)
    {
        if (_hasInit && !IsThrottled(eventName) && CheckInView(figure.GetCurrentRootT()))
            ProcessEvent(eventName);
    }

    public bool CheckInView(SceneObject target) => Vector2.Distance(_stateController.headT.Position, target.Position) <= ViewDistance;

    bool IsThrottled(string eventName) => _stickEventProcessTimes.TryGetValue(eventName, out double lastTime) && Clock.RealNow - lastTime < MinSameEventDelay;
}
