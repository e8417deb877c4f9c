namespace Engine;

/// <summary>Something that goes on in a later frame: a wait, a routine, a tween.</summary>
public abstract class Resumable
{
    /// <summary>The frame in which it began to wait.</summary>
    internal long AddedFrame;

    /// <summary>For the log.</summary>
    internal abstract string LogPath { get; }

    /// <summary>True when it is through and leaves the list.</summary>
    internal abstract bool Resume();
}
