namespace Mirevale.Core.Pools;

/// <summary>Keeps short-lived objects by the path of their template, to hand them out again. They outlive every scene.</summary>
public class Pool
{
    readonly Dictionary<string, Stack<PoolObject>> _freeObjects = [];
    readonly List<PoolObject> _takenObjects = new(1024);

    /// <summary>The pool in use.</summary>
    public static Pool inst { get; private set; }

    internal int TakenCount => _takenObjects.Count;

    public void Init()
    {
        if (inst != null)
            Game.OnBeforeSceneLoading -= inst.TakeAllBack;
        inst = this;
        Game.OnBeforeSceneLoading += TakeAllBack;
    }

    /// <summary>The object returned last, or a new one, placed under the parent as its template says.</summary>
    public static T Get<T>(string path, SceneObject? parent = null) where T : PoolObject => (T)inst.Take(path, parent);

    /// <summary>Returning an object a second time changes nothing.</summary>
    public void Push(PoolObject obj)
    {
        if (obj.IsFree || !obj.Exists())
            return;
        obj.IsFree = true;
        obj.OnPush();
        _takenObjects.Remove(obj);
        _freeObjects[obj.AssignedPath].Push(obj);
    }

    PoolObject Take(string path, SceneObject? parent)
    {
        Template template = Assets.Get<Template>(path) ?? throw new ArgumentException($"There is no template '{path}' to pool.");
        PoolObject obj = PopFree(path) ?? Create(template);
        obj.IsFree = false;
        _takenObjects.Add(obj);
        obj.Object.SetParent(parent);
        obj.Object.Local = template.Sample.Local;
        obj.OnPop();
        return obj;
    }

    PoolObject? PopFree(string path)
    {
        if (!_freeObjects.TryGetValue(path, out Stack<PoolObject>? free))
            _freeObjects[path] = free = [];
        while (free.TryPop(out PoolObject? obj))
            if (obj.Exists())
                return obj;
        return null;
    }

    static PoolObject Create(Template template)
    {
        var obj = template.Create<PoolObject>();
        obj.AssignedPath = template.Path;
        obj.Object.Keep();
        return obj;
    }

    /// <summary>The object taken last is returned first. Those that were destroyed are forgotten.</summary>
    void TakeAllBack()
    {
        _takenObjects.RemoveAll(obj => !obj.Exists());
        foreach (PoolObject obj in _takenObjects.AsEnumerable().Reverse().ToList())
            if (obj.push_before_scene_change)
                obj.Push();
    }
}
