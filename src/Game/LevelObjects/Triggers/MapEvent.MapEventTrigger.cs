namespace Mirevale.LevelObjects.Triggers;

public partial class MapEvent
{
    public record MapEventTrigger
    {
        public EventRepeatType repeatType;
        public EventState currentEventState = EventState.ready_to_use;
        public float useDelay;   // minimum seconds between uses
        public MapEventAction triggerEvent = new();

        double _lastUseTime;

        internal bool IsReady => currentEventState == EventState.ready_to_use
            || currentEventState == EventState.used && repeatType == EventRepeatType.multiple && Clock.Now > _lastUseTime + useDelay;

        internal void Use() => (currentEventState, _lastUseTime) = (EventState.used, Clock.Now);
    }
}
