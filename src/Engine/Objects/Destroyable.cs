namespace Engine;

/// <summary>Anything that lives in a scene and can be destroyed: an object or a component.</summary>
public abstract class Destroyable
{
    internal bool IsDestroyed { get; private protected set; }

    /// <summary>The path in the scene tree, for log messages.</summary>
    public abstract string Path { get; }

    /// <summary>Hides it from searches and drawing immediately. Of its hooks, only OnDisabled and OnDestroyed still run, later in the frame.</summary>
    public abstract void Destroy();

    /// <summary>Destroys it after a delay in seconds (game time).</summary>
    public void Destroy(float after) => Scheduler.CallAfter(after, Destroy);
}
