namespace Mirevale.Core.Pools;

/// <summary>Allows <see cref="Pool"/> to reuse an object. Return it with <see cref="Push"/> instead of destroying it.</summary>
public abstract class PoolObject : Component, IPoolObject<string>
{
    public bool push_before_scene_change;   // return the object automatically when the scene changes

    public string AssignedPath { get; internal set; }   // the path of its template

    string IPoolObject<string>.Group => AssignedPath;

    public void Push() => Pool.inst.Push(this);

    /// <summary>Called when the object is taken from the pool, after it has been moved to its new position.</summary>
    public virtual void OnPop() => Object.Active = true;

    /// <summary>Called when the object is returned to the pool.</summary>
    public virtual void OnPush()
    {
        Object.SetParent(null);
        Object.Active = false;
    }
}
