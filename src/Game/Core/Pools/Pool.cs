namespace Mirevale.Core.Pools;

/// <summary>Reuses short-lived objects instead of destroying them, even across scenes.</summary>
public class Pool
{
    readonly PoolManager<string, PoolObject> _freeObjects = new(int.MaxValue, newestFirst: true);
    readonly List<PoolObject> _takenObjects = [];

    public static Pool inst { get; private set; }

    internal int TakenCount => _takenObjects.Count;

    public void Init()
    {
        if (inst != null)
            Game.OnBeforeSceneLoading -= inst.ReturnTakenObjects;
        inst = this;
        Game.OnBeforeSceneLoading += ReturnTakenObjects;
    }

    /// <summary>Returns a free object made from the template at this path, or creates a new one.</summary>
    public static T Get<T>(string path, SceneObject? parent = null) where T : PoolObject => (T)inst.Take(path, parent);

    /// <summary>Creates objects in advance to avoid stuttering later. Does nothing if there are already free ones.</summary>
    public static void Prewarm(string path, int count)
    {
        if (inst == null || inst._freeObjects.Contains(path))
            return;   // the pool doesn't exist yet if the game starts in a level
        Template template = GetTemplate(path);
        for (int i = 0; i < count; i++)
            inst._freeObjects.Push(path, Create(template));
    }

    /// <summary>Returns an object to the pool. Does nothing if it has already been returned.</summary>
    public void Push(PoolObject obj)
    {
        if (!obj.Exists())
            return;
        _takenObjects.Remove(obj);
        _freeObjects.Push(obj.AssignedPath, obj);
    }

    PoolObject Take(string path, SceneObject? parent)
    {
        Template template = GetTemplate(path);
        PoolObject obj = _freeObjects.Pop<PoolObject>(path) ?? Create(template);
        _takenObjects.Add(obj);
        obj.Object.SetParent(parent);
        obj.Object.LocalTransform = template.Sample.LocalTransform;
        obj.OnPop();
        return obj;
    }

    static Template GetTemplate(string path) => Assets.Get<Template>(path) ?? throw new ArgumentException($"There is no template '{path}' to pool.");

    static PoolObject Create(Template template)
    {
        var obj = template.Create<PoolObject>();
        obj.AssignedPath = template.Path;
        obj.Object.MakePersistent();
        return obj;
    }

    /// <summary>Returns objects marked with <see cref="PoolObject.push_before_scene_change"/> to the pool, newest first.</summary>
    void ReturnTakenObjects()
    {
        _takenObjects.RemoveAll(static obj => !obj.Exists());
        foreach (PoolObject obj in _takenObjects.FindAll(static obj => obj.push_before_scene_change).AsEnumerable().Reverse())
            obj.Push();
    }
}
