namespace Mirevale.Core.Pools;

/// <summary>Particle effects and sound players that are free, by their names and of so many kinds at most. All else is taken from the <see cref="Pool"/>.</summary>
public class EnginePoolManager : SinglentonComponent<EnginePoolManager>
{
    public int maxInstanceCount = 32;

    PoolManager<string, EnginePoolObject> _poolManager;

    public bool CanPush => _poolManager.CanPush;

    public void Push(string groupKey, EnginePoolObject poolObject) => _poolManager.Push(groupKey, poolObject);

    /// <summary>A free object of the template, or a new one.</summary>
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
