namespace Mirevale.Core.Timers;

/// <summary>Functions in the order in which they came. They may be added and stopped on any thread, also by each other while they run.</summary>
sealed class FuncList<T> where T : NamedFunc
{
    readonly Lock _lock = new();
    readonly List<T> _funcs = [];

    public void Add(T func)
    {
        lock (_lock)
            _funcs.Add(func);
    }

    public void Remove(T func)
    {
        lock (_lock)
            _funcs.Remove(func);
    }

    /// <summary>Those of that name, the newest first.</summary>
    public void Stop(string funcName, int most = int.MaxValue)
    {
        lock (_lock)
            foreach (T func in _funcs.AsEnumerable().Reverse().Where(func => func.FuncName == funcName).Take(most).ToList())
                if (_funcs.Remove(func))
                    func.Stop(removeSelf: false);
    }

    public void Run(Action<T> step)
    {
        lock (_lock)
            for (int i = 0; i < _funcs.Count; i++)
                step(_funcs[i]);
    }
}
