namespace Mirevale.Core.Events;

/// <summary>Sends events to listeners in the order they subscribed. Listeners to a base type don't receive derived events.</summary>
public class EventManager : SinglentonComponent<EventManager>
{
    public delegate void EventDelegate<T>(T e) where T : GameEvent;

    delegate void EventDelegate(GameEvent e);

    /// <summary>Whether to spread a long queue over several frames. The number of events per frame is then roughly <see cref="QueueProcessTime"/> divided by the frame's duration.</summary>
    public bool LimitQueueProcesing;
    public float QueueProcessTime;   // seconds per frame

    readonly Queue<GameEvent> _eventQueue = [];
    readonly Dictionary<Type, EventDelegate> _delegates = [];
    readonly Dictionary<Delegate, EventDelegate> _delegateLookup = [];
    readonly Dictionary<Type, List<Delegate>> _onceLookups = [];

    public int ListenerCount => _delegateLookup.Count;   // across all event types

    /// <summary>Adds a listener, unless it has already been added.</summary>
    public void AddListener<T>(EventDelegate<T> listener) where T : GameEvent => AddDelegate(listener);

    /// <summary>Adds a listener for the next event only. Does nothing if it has already been added.</summary>
    public void AddListenerOnce<T>(EventDelegate<T> listener) where T : GameEvent
    {
        if (!AddDelegate(listener))
            return;
        if (!_onceLookups.TryGetValue(typeof(T), out List<Delegate>? oneTimeListeners))
            _onceLookups[typeof(T)] = oneTimeListeners = [];
        oneTimeListeners.Add(listener);
    }

    public void RemoveListener<T>(EventDelegate<T> listener) where T : GameEvent
    {
        Remove(typeof(T), listener);
        if (_onceLookups.TryGetValue(typeof(T), out List<Delegate>? oneTimeListeners))
            oneTimeListeners.Remove(listener);
    }

    public bool HasListener<T>(EventDelegate<T> listener) where T : GameEvent => _delegateLookup.ContainsKey(listener);

    /// <summary>Removes all listeners, but keeps queued events.</summary>
    public void RemoveAll()
    {
        _delegates.Clear();
        _delegateLookup.Clear();
        _onceLookups.Clear();
    }

    /// <summary>Sends an event immediately. Listeners added while it is being handled don't receive it.</summary>
    public void TriggerEvent(GameEvent e)
    {
        Type type = e.GetType();
        if (!_delegates.TryGetValue(type, out EventDelegate? listeners))
            return;
        listeners(e);
        if (!_onceLookups.Remove(type, out List<Delegate>? oneTimeListeners))
            return;
        foreach (Delegate listener in oneTimeListeners)
            Remove(type, listener);
    }

    /// <summary>Queues an event for the next update. Returns false if it has no listeners.</summary>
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
