namespace Engine;

/// <summary>Anything that continues in a later frame: a task's wait, a routine or a tween.</summary>
public abstract class Resumable
{
    internal long AddedFrame;

    internal abstract string LogPath { get; }

    /// <summary>
    /// Continues if the wait is over, and returns whether it was. To wait again, the object must be added to the <see cref="Scheduler"/> again.
    /// </summary>
    internal abstract bool Resume();
}
