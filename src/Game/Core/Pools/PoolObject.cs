namespace Mirevale.Core.Pools;

/// <summary>Stands on top of a template whose objects are taken from the <see cref="Pool"/> and given back instead of being destroyed.</summary>
public abstract class PoolObject : Component, IPoolObject<string>
{
    /// <summary>Goes back to the pool when the scene changes, if nobody returned it before.</summary>
    public bool push_before_scene_change;

    /// <summary>The template it was made from.</summary>
    public string AssignedPath { get; internal set; }

    string IPoolObject<string>.Group => AssignedPath;

    public void Push() => Pool.inst.Push(this);

    /// <summary>It is handed out, and stands in its place.</summary>
    public virtual void OnPop() => Object.Active = true;

    /// <summary>It is returned.</summary>
    public virtual void OnPush()
    {
        Object.SetParent(null);
        Object.Active = false;
    }
}
