namespace Mirevale.Core.Events;

/// <summary>Something that has happened, for whoever listens to events of its class.</summary>
public interface GameEvent
{
    Type GetEventType() => GetType();
}
