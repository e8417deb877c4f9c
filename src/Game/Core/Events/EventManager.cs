namespace Mirevale.Core.Events;

/// <summary>Calls the listeners of an event's exact class, in the order in which they came.</summary>
public class EventManager : SinglentonComponent<EventManager>
{
    public delegate void EventDelegate<T>(T e) where T : GameEvent;

    delegate void EventDelegate(GameEvent e);

    /// <summary>Spreads the queue over several frames: an event counts as long as a frame, and a frame takes no more once they exceed QueueProcessTime.</summary>
    public bool LimitQueueProcesing;
    public float QueueProcessTime;

    readonly Queue<GameEvent> _eventQueue = [];
    readonly Dictionary<Type, EventDelegate> _delegates = [];
    readonly Dictionary<Delegate, EventDelegate> _delegateLookup = [];
    readonly Dictionary<Type, List<Delegate>> _onceLookups = [];

    /// <summary>Of all events.</summary>
    public int ListenerCount => _delegateLookup.Count;

    /// <summary>The same handler of the same receiver is registered only once.</summary>
    public void AddListener<T>(EventDelegate<T> listener) where T : GameEvent => AddDelegate(listener);

    /// <summary>Forgets the listener after the next event. One that already listens stays.</summary>
    public void AddListenerOnce<T>(EventDelegate<T> listener) where T : GameEvent
    {
        if (!AddDelegate(listener))
            return;
        if (!_onceLookups.TryGetValue(typeof(T), out List<Delegate>? once))
            _onceLookups[typeof(T)] = once = [];
        once.Add(listener);
    }

    public void RemoveListener<T>(EventDelegate<T> listener) where T : GameEvent
    {
        Remove(typeof(T), listener);
        if (_onceLookups.TryGetValue(typeof(T), out List<Delegate>? once))
            once.Remove(listener);
    }

    public bool HasListener<T>(EventDelegate<T> listener) where T : GameEvent => _delegateLookup.ContainsKey(listener);

    /// <summary>What waits in the queue stays there.</summary>
    public void RemoveAll()
    {
        _delegates.Clear();
        _delegateLookup.Clear();
        _onceLookups.Clear();
    }

    /// <summary>Who comes or goes meanwhile counts from the next event on.</summary>
    public void TriggerEvent(GameEvent e)
    {
        Type type = e.GetType();
        if (!_delegates.TryGetValue(type, out EventDelegate? listeners))
            return;
        listeners(e);
        if (!_onceLookups.Remove(type, out List<Delegate>? once))
            return;
        foreach (Delegate listener in once)
            Remove(type, listener);
    }

    /// <summary>Leaves the event for the next frame; false if nobody listens.</summary>
    public bool QueueEvent(GameEvent evt)
    {
        if (!_delegates.ContainsKey(evt.GetType()))
        {
            EngineLog.Warn($"EventManager: QueueEvent failed due to no listeners for event: {evt.GetType().FullName}");
            return false;
        }
        _eventQueue.Enqueue(evt);
        return true;
    }

    protected override void OnFrame()
    {
        float spent = 0;
        while (_eventQueue.Count > 0 && !(LimitQueueProcesing && spent > QueueProcessTime))
        {
            TriggerEvent(_eventQueue.Dequeue());
            spent += Clock.Delta;
        }
    }

    protected override void OnQuit()
    {
        RemoveAll();
        _eventQueue.Clear();
    }

    bool AddDelegate<T>(EventDelegate<T> listener) where T : GameEvent
    {
        EventDelegate wrapper = e => listener((T)e);
        if (!_delegateLookup.TryAdd(listener, wrapper))
            return false;
        _delegates[typeof(T)] = _delegates.GetValueOrDefault(typeof(T)) + wrapper;
        return true;
    }

    void Remove(Type type, Delegate listener)
    {
        if (!_delegateLookup.Remove(listener, out EventDelegate? wrapper))
            return;
        if (_delegates[type] - wrapper is { } others)
            _delegates[type] = others;
        else
            _delegates.Remove(type);
    }
}
