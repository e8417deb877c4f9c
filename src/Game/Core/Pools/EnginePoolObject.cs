namespace Mirevale.Core.Pools;

/// <summary>Stands on top of a template whose objects are taken from the <see cref="EnginePoolManager"/>, in which those of one name form a group.</summary>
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
