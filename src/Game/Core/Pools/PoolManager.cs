namespace Mirevale.Core.Pools;

/// <summary>Keeps free objects in groups until they are reused. Use it through <see cref="Pool"/> or <see cref="EnginePoolManager"/>.</summary>
public class PoolManager<K, V>(int maxInstances, bool newestFirst = false) where K : notnull where V : class, IPoolObject<K>
{
    readonly Dictionary<K, List<V>> _freeObjectsByGroup = [];

    public delegate bool Compare<T>(T obj);

    public int MaxInstances { get; set; } = maxInstances;   // limits the number of groups, not objects

    public int CacheCount => _freeObjectsByGroup.Values.SelectMany(static group => group).DistinctBy(static obj => obj.GetType()).Count();
    public bool CanPush => InstanceCount + 1 < MaxInstances;

    public int InstanceCount
    {
        get
        {
            int count = 0;
            foreach (List<V> group in _freeObjectsByGroup.Values)
                if (group.Count > 0)
                    count++;
            return count;
        }
    }

    /// <summary>Adds a free object. Does nothing if it has already been added.</summary>
    public void Push(K groupKey, V value)
    {
        _freeObjectsByGroup.TryGetValue(groupKey, out List<V>? group);
        if (group?.Contains(value) == true)
            return;
        if (!CanPush)
        {
            value.FailedPush();
            return;
        }
        value.OnPush();
        (group ?? (_freeObjectsByGroup[groupKey] = [])).Add(value);
    }

    public T? Pop<T>(K groupKey) where T : class, V => Take<T>(groupKey, static obj => obj is T);

    /// <summary>Takes a free object of exactly this type from any group.</summary>
    public T? Pop<T>() where T : class, V => Pop<T>(static _ => true);

    /// <summary>Takes a free object of exactly this type that passes the test, from any group.</summary>
    public T? Pop<T>(Compare<T> comparer) where T : class, V
    {
        foreach (K groupKey in _freeObjectsByGroup.Keys)
            if (Take<T>(groupKey, obj => obj.GetType() == typeof(T) && comparer((T)obj)) is { } poolObject)
                return poolObject;
        return null;
    }

    public bool Contains(K groupKey) => _freeObjectsByGroup.TryGetValue(groupKey, out List<V>? group) && group.Count > 0;

    public void Clear() => _freeObjectsByGroup.Clear();

    T? Take<T>(K groupKey, Predicate<V> test) where T : class, V
    {
        if (!_freeObjectsByGroup.TryGetValue(groupKey, out List<V>? group))
            return null;
        group.RemoveAll(static obj => !obj.Exists());
        int index = newestFirst ? group.FindLastIndex(test) : group.FindIndex(test);
        if (index < 0)
            return null;
        var poolObject = (T)group[index];
        group.RemoveAt(index);
        poolObject.Create();
        return poolObject;
    }
}
