namespace Mirevale.Core.Events;

/// <summary>Sends events to their listeners in the order they subscribed. Listeners only receive events of exactly their type.</summary>
public class EventManager : SinglentonComponent<EventManager>
{
    public delegate void EventDelegate<T>(T e) where T : GameEvent;

    delegate void EventDelegate(GameEvent e);

    /// <summary>Whether to spread the queue over several frames. Every event counts as a whole frame's duration towards <see cref="QueueProcessTime"/>.</summary>
    public bool LimitQueueProcesing;
    public float QueueProcessTime;

    readonly Queue<GameEvent> _eventQueue = [];
    readonly Dictionary<Type, EventDelegate> _delegates = [];
    readonly Dictionary<Delegate, EventDelegate> _delegateLookup = [];
    readonly Dictionary<Type, List<Delegate>> _onceLookups = [];

    public int ListenerCount => _delegateLookup.Count;   // for all events

    /// <summary>Adds a listener. Adding the same one twice has no effect.</summary>
    public void AddListener<T>(EventDelegate<T> listener) where T : GameEvent => AddDelegate(listener);

    /// <summary>Adds a listener that is removed after the next event. Has no effect if it has already been added.</summary>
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

    /// <summary>Removes all listeners, but leaves events in the queue.</summary>
    public void RemoveAll()
    {
        _delegates.Clear();
        _delegateLookup.Clear();
        _onceLookups.Clear();
    }

    /// <summary>Sends an event immediately. Listeners that are added in the meantime don't receive it.</summary>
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

    /// <summary>Sends an event in the next frame. Returns false if it has no listeners.</summary>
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
        float elapsed = 0;
        while (_eventQueue.Count > 0 && !(LimitQueueProcesing && elapsed > QueueProcessTime))
        {
            TriggerEvent(_eventQueue.Dequeue());
            elapsed += Clock.Delta;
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
