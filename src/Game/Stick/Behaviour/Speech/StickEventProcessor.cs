namespace Mirevale.Stick.Behaviour.Speech;

/// <summary>Is told by name what happens to others and to the figure itself, and stirs emotions by it.</summary>
public class StickEventProcessor : Component
{
    readonly Dictionary<string, double> _stickEventProcessTimes = [];
    StickStateController _stateController;
    bool _hasInit;

    /// <summary>Without them nothing is perceived.</summary>
    public SO_EventMappings? EventMappings;

    /// <summary>In metres from the head.</summary>
    public float ViewDistance = 15;

    /// <summary>In real seconds.</summary>
    public float MinSameEventDelay = 1;

    /// <summary>Given the name, when the emotions have changed.</summary>
    public event Action<string>? OnEvent;

    public void Init(StickStateController stateController)
    {
        _stateController = stateController;
        _hasInit = EventMappings != null;
    }

    /// <summary>The same event counts once in a while.</summary>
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

    /// <summary>What befalls another figure, if it is in view.</summary>
    public void ProcessVisibleEvent(string eventName, SController figure)
    {
        if (_hasInit && !IsThrottled(eventName) && CheckInView(figure.GetCurrentRootT()))
            ProcessEvent(eventName);
    }

    public bool CheckInView(SceneObject t) => Vector2.Distance(_stateController.headT.Position, t.Position) <= ViewDistance;

    bool IsThrottled(string eventName) => _stickEventProcessTimes.TryGetValue(eventName, out double last) && Clock.RealNow - last < MinSameEventDelay;
}
