namespace Mirevale.Core.Pools;

/// <summary>Free objects by group and by exact type, the oldest first.</summary>
public class PoolManager<K, V>(int maxInstances) where K : notnull where V : class, IPoolObject<K>
{
    readonly Dictionary<K, List<V>> _objects = [];
    readonly Dictionary<Type, List<V>> _cache = [];

    public delegate bool Compare<T>(T obj);

    /// <summary>Limits the groups, not the objects.</summary>
    public int MaxInstances { get; set; } = maxInstances;

    public int InstanceCount => _objects.Count;
    public int CacheCount => _cache.Count;
    public bool CanPush => InstanceCount + 1 < MaxInstances;

    /// <summary>Returning an object a second time changes nothing.</summary>
    public void Push(K groupKey, V value)
    {
        if (_cache.TryGetValue(value.GetType(), out List<V>? free) && free.Contains(value))
            return;
        if (!CanPush)
        {
            value.FailedPush();
            return;
        }
        value.OnPush();
        Add(_objects, groupKey, value);
        Add(_cache, value.GetType(), value);
    }

    /// <summary>The oldest T of the group.</summary>
    public T? Pop<T>(K groupKey) where T : class, V
    {
        if (!_objects.TryGetValue(groupKey, out List<V>? group) || group.Find(obj => obj is T) is not T found)
            return null;
        Remove(_objects, groupKey, found);
        return HandOut(found);
    }

    /// <summary>The oldest whose type is exactly T.</summary>
    public T? Pop<T>() where T : class, V => Pop<T>(obj => Contains(obj.Group));

    /// <summary>The oldest whose type is exactly T and that passes the test. Its group keeps its place, even if it is empty now.</summary>
    public T? Pop<T>(Compare<T> comparer) where T : class, V
    {
        if (!_cache.TryGetValue(typeof(T), out List<V>? free) || free.Find(obj => comparer((T)obj)) is not T found)
            return null;
        _objects[found.Group].Remove(found);
        return HandOut(found);
    }

    public bool Contains(K groupKey) => _objects.ContainsKey(groupKey);

    public void Clear()
    {
        _objects.Clear();
        _cache.Clear();
    }

    T HandOut<T>(T obj) where T : class, V
    {
        Remove(_cache, obj.GetType(), obj);
        obj.Create();
        return obj;
    }

    static void Add<TKey>(Dictionary<TKey, List<V>> lists, TKey key, V obj) where TKey : notnull
    {
        if (!lists.TryGetValue(key, out List<V>? list))
            lists[key] = list = [];
        list.Add(obj);
    }

    static void Remove<TKey>(Dictionary<TKey, List<V>> lists, TKey key, V obj) where TKey : notnull
    {
        lists[key].Remove(obj);
        if (lists[key].Count == 0)
            lists.Remove(key);
    }
}
