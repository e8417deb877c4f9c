namespace Engine;

/// <summary>What can live in a scene and be destroyed: an object or one of its components.</summary>
public abstract class Destroyable
{
    internal bool IsDestroyed { get; private protected set; }

    /// <summary>Where it stands, for the log.</summary>
    public abstract string Path { get; }

    /// <summary>From this call on nothing finds it, draws it or calls its hooks; only the two last hooks are still to come.</summary>
    public abstract void Destroy();

    /// <summary>In game seconds.</summary>
    public void Destroy(float after) => Scheduler.CallAfter(after, Destroy);
}
