namespace Mirevale.Core.Pools;

/// <summary>Lets <see cref="EnginePoolManager"/> reuse an object. Objects with the same name are interchangeable.</summary>
public class EnginePoolObject : Component, IPoolObject<string>
{
    public string Group => Object.Name;

    public void SetTransform(Vector2 position, float rotation) => (Object.Position, Object.Angle) = (position, rotation);

    public virtual void Create() => Object.Active = true;

    public virtual void OnPush() => Object.Active = false;

    public virtual void Push() => EnginePoolManager.instance.Push(Group, this);

    public virtual void FailedPush()
    {
        EngineLog.Info("Failed push!");
        Object.Destroy();
    }

    protected override void OnCreated() => Object.MakePersistent();
}
