namespace Mirevale.Core.Pools;

/// <summary>The way to use short-lived objects again. It keeps them by the path of their template, and they outlive every scene.</summary>
public class Pool
{
    readonly PoolManager<string, PoolObject> _freeObjects = new(int.MaxValue, newestFirst: true);
    readonly List<PoolObject> _takenObjects = [];

    /// <summary>The pool in use.</summary>
    public static Pool inst { get; private set; }

    internal int TakenCount => _takenObjects.Count;

    public void Init()
    {
        if (inst != null)
            Game.OnBeforeSceneLoading -= inst.ReturnTakenObjects;
        inst = this;
        Game.OnBeforeSceneLoading += ReturnTakenObjects;
    }

    /// <summary>The object returned last, or a new one, placed under the parent as its template says.</summary>
    public static T Get<T>(string path, SceneObject? parent = null) where T : PoolObject => (T)inst.Take(path, parent);

    /// <summary>Makes free objects while a level begins, so that they needn't be made all at once in the heat of it. Does nothing if there are any.</summary>
    public static void Prewarm(string path, int count)
    {
        if (inst == null || inst._freeObjects.Contains(path))
            return;   // the first level stands before the game is ready
        Template template = TemplateAt(path);
        for (int i = 0; i < count; i++)
            inst._freeObjects.Push(path, Create(template));
    }

    /// <summary>Returning an object a second time changes nothing.</summary>
    public void Push(PoolObject obj)
    {
        if (!obj.Exists())
            return;
        _takenObjects.Remove(obj);
        _freeObjects.Push(obj.AssignedPath, obj);
    }

    PoolObject Take(string path, SceneObject? parent)
    {
        Template template = TemplateAt(path);
        PoolObject obj = _freeObjects.Pop<PoolObject>(path) ?? Create(template);
        _takenObjects.Add(obj);
        obj.Object.SetParent(parent);
        obj.Object.LocalTransform = template.Sample.LocalTransform;
        obj.OnPop();
        return obj;
    }

    static Template TemplateAt(string path) => Assets.Get<Template>(path) ?? throw new ArgumentException($"There is no template '{path}' to pool.");

    static PoolObject Create(Template template)
    {
        var obj = template.Create<PoolObject>();
        obj.AssignedPath = template.Path;
        obj.Object.MakePersistent();
        return obj;
    }

    /// <summary>The object taken last is returned first. Those that were destroyed are forgotten.</summary>
    void ReturnTakenObjects()
    {
        _takenObjects.RemoveAll(static obj => !obj.Exists());
        foreach (PoolObject obj in _takenObjects.FindAll(static obj => obj.push_before_scene_change).AsEnumerable().Reverse())
            obj.Push();
    }
}
