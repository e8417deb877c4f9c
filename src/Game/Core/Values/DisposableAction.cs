namespace Mirevale.Core.Values;

/// <summary>Undoes something when its owner ends: a subscription, mostly.</summary>
public sealed class DisposableAction(Action undo) : IDisposable
{
    public void Dispose() => undo();
}
