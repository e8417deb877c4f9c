namespace Mirevale.Core.Events;

/// <summary>An event sent through <see cref="EventManager"/>.</summary>
public interface GameEvent
{
    Type GetEventType() => GetType();
}
