namespace Mirevale.Core.Events;

/// <summary>An event of something that outlives those who hear of it. Unlike C#'s own it can be handed on, to <c>this.Follow</c>.</summary>
public sealed class Signal<THandler> where THandler : Delegate
{
    /// <summary>Everybody, in the order in which they came; null if there is nobody.</summary>
    public THandler? Handlers { get; private set; }

    public void Add(THandler? handler) => Handlers = (THandler?)Delegate.Combine(Handlers, handler);

    public void Remove(THandler? handler) => Handlers = (THandler?)Delegate.Remove(Handlers, handler);
}
