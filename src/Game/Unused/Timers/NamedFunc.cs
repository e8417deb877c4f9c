namespace Mirevale.Unused.Timers;

/// <summary>A function that <see cref="MFunc"/> calls repeatedly until it's stopped.</summary>
public abstract class NamedFunc(string funcName)
{
    public string FuncName => funcName;

    protected Action? OnStopCallback { get; set; }

    public void Stop(bool removeSelf)
    {
        OnStopCallback?.Invoke();
        if (removeSelf)
            MFunc.Remove(this);
    }

    /// <summary>Called for each part of a frame.</summary>
    internal abstract void Run(FuncUpdateType type);
}
