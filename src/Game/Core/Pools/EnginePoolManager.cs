namespace Mirevale.Core.Pools;

/// <summary>Pools particle effects and sound players. For everything else, use <see cref="Pool"/>.</summary>
public class EnginePoolManager : SinglentonComponent<EnginePoolManager>
{
    public int maxInstanceCount = 32;

    PoolManager<string, EnginePoolObject> _poolManager;

    public bool CanPush => _poolManager.CanPush;

    public void Push(string groupKey, EnginePoolObject poolObject) => _poolManager.Push(groupKey, poolObject);

    /// <summary>Returns a free object made from this template, or creates a new one.</summary>
    public T PopOrCreate<T>(Template template, Vector2 position = default, float rotation = 0) where T : EnginePoolObject
    {
        T obj = Pop<T>(template.Sample.Name) ?? template.Create<T>();
        obj.SetTransform(position, rotation);
        return obj;
    }

    public EnginePoolObject? Pop(string groupKey) => Pop<EnginePoolObject>(groupKey);

    public T? Pop<T>(string groupKey) where T : EnginePoolObject => _poolManager.Pop<T>(groupKey);

    public T? Pop<T>() where T : EnginePoolObject => _poolManager.Pop<T>();

    public T? Pop<T>(PoolManager<string, EnginePoolObject>.Compare<T> comparer) where T : EnginePoolObject => _poolManager.Pop(comparer);

    public bool Contains(string groupKey) => _poolManager.Contains(groupKey);

    public void Clear() => _poolManager.Clear();

    protected override void OnCreated()
    {
        base.OnCreated();
        _poolManager = new(maxInstanceCount);
    }
}
