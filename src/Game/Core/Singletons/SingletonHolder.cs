namespace Mirevale.Core.Singletons;

static class SingletonHolder
{
    internal static event Action? Reset;

    /// <summary>Lets singletons that have shut down be created again.</summary>
    public static void OnGameReset() => Reset?.Invoke();
}

/// <summary>Creates a singleton on first use, and shuts it down when it is destroyed.</summary>
sealed class SingletonHolder<T> : IDisposable where T : InternalComponent
{
    readonly Func<T?> _factory;
    readonly Lock _lock = new();
    T? _inst;
    bool _isShutDown;

    public SingletonHolder(Func<T?> factory)
    {
        _factory = factory;
        Loop.EngineStarted += () => (_inst, _isShutDown) = (null, false);
        SingletonHolder.Reset += () => _isShutDown = false;
    }

    public bool HasInst => _inst.Exists();

    public T? Inst
    {
        get
        {
            if (_isShutDown)
            {
                EngineLog.Warn($"[Singleton] Instance '{typeof(T).FullName}' already destroyed. Returning null.");
                return null;
            }
            lock (_lock)
            {
                InitIfNeeded(null);
                return _inst;
            }
        }
    }

    public void InitIfNeeded(T? obj)
    {
        if (!_inst.Exists())
            Init(obj ?? Scenes.First<T>() ?? _factory());
        else if (obj.Exists() && obj != _inst)
        {
            EngineLog.Info($"[Singleton] Destroying 2nd object of type {obj.GetType().Name}");
            obj.Object.Destroy();
        }
    }

    public void Dispose()
    {
        T? instance = _inst;
        (_inst, _isShutDown) = (null, true);
        instance?.Shutdown();
    }

    void Init(T? inst)
    {
        if (inst == null)
        {
            EngineLog.Error($"Unable to load singleton of type {typeof(T).Name}");
            return;
        }
        _inst = inst;
        inst.Object.Name = $"[Singleton] {typeof(T).Name}";
        inst.Object.MakePersistent();
        inst.Own(this);
        inst.Init();
    }
}
