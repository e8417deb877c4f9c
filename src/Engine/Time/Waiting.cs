namespace Engine;

/// <summary>Something that goes on in a later frame: a wait, a routine, a tween.</summary>
public abstract class Waiting
{
    /// <summary>The frame in which it began to wait.</summary>
    internal long Since;

    /// <summary>For the log.</summary>
    internal abstract string Where { get; }

    /// <summary>True when it is through and leaves the list.</summary>
    internal abstract bool GoOn();
}
