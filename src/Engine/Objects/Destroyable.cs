namespace Engine;

/// <summary>Anything that lives in a scene and can be destroyed: an object or a component.</summary>
public abstract class Destroyable
{
    internal bool IsDestroyed { get; private protected set; }

    /// <summary>The path in the scene tree, for log messages.</summary>
    public abstract string Path { get; }

    /// <summary>
    /// Destroys the object or component. Searches and cameras ignore it immediately, and its OnDisabled and OnDestroyed are called later in the frame.
    /// </summary>
    public abstract void Destroy();

    /// <summary>Destroys the object or component after a delay in seconds (game time).</summary>
    public void Destroy(float delay) => Scheduler.CallAfter(delay, Destroy);
}
