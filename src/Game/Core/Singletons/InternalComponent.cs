namespace Mirevale.Core.Singletons;

public abstract class InternalComponent : Component
{
    /// <summary>Called once, when this becomes the singleton instance.</summary>
    public virtual void Init()
    {
    }

    /// <summary>Called once, when the instance is destroyed or the game quits.</summary>
    public virtual void Shutdown()
    {
    }
}
