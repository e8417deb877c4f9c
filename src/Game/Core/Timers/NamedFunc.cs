namespace Mirevale.Core.Timers;

/// <summary>A function that the tick service calls again and again until it is stopped.</summary>
public abstract class NamedFunc(string funcName)
{
    public string FuncName => funcName;

    protected Action? OnStopCallback { get; set; }

    public void Stop(bool removeSelf)
    {
        OnStopCallback?.Invoke();
        if (removeSelf)
            Remove();
    }

    protected abstract void Remove();
}
