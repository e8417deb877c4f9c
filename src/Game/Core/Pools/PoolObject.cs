namespace Mirevale.Core.Pools;

/// <summary>Lets <see cref="Pool"/> reuse an object. Return it with <see cref="Push"/> instead of destroying it.</summary>
public abstract class PoolObject : Component, IPoolObject<string>
{
    public bool push_before_scene_change;   // whether to return the object automatically when the scene changes

    public string AssignedPath { get; internal set; }   // path of the object's template

    string IPoolObject<string>.Group => AssignedPath;

    public void Push() => Pool.inst.Push(this);

    /// <summary>Called when the object is taken from the pool, after its parent and transform have been set.</summary>
    public virtual void OnPop() => Object.Active = true;

    /// <summary>Called when the object is returned to the pool.</summary>
    public virtual void OnPush()
    {
        Object.SetParent(null);
        Object.Active = false;
    }
}
