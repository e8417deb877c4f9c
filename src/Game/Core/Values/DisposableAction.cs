namespace Mirevale.Core.Values;

/// <summary>Calls a function when disposed, usually to end a subscription.</summary>
public sealed class DisposableAction(Action undo) : IDisposable
{
    public void Dispose() => undo();
}
