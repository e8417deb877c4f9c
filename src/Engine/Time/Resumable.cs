namespace Engine;

/// <summary>Anything that continues in a later frame: a task's wait, a routine or a tween.</summary>
public abstract class Resumable
{
    internal long AddedFrame;

    internal abstract string LogPath { get; }

    /// <summary>Returns whether the wait is over. To wait again, it must be added to the <see cref="Scheduler"/> again.</summary>
    internal abstract bool Resume();
}
