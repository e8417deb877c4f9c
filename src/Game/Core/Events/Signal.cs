namespace Mirevale.Core.Events;

/// <summary>An event that can be passed to a method, unlike a C# event. Used by <see cref="EventSubscriptions"/>.</summary>
public sealed class Signal<THandler> where THandler : Delegate
{
    public THandler? Handlers { get; private set; }   // in the order they were added; null if there are none

    public void Add(THandler? handler) => Handlers = (THandler?)Delegate.Combine(Handlers, handler);

    public void Remove(THandler? handler) => Handlers = (THandler?)Delegate.Remove(Handlers, handler);
}
