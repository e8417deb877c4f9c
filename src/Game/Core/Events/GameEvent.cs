namespace Mirevale.Core.Events;

/// <summary>An event that can be sent with <see cref="EventManager"/>.</summary>
public interface GameEvent
{
    Type GetEventType() => GetType();
}
