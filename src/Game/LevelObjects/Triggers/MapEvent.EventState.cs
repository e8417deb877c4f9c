namespace Mirevale.LevelObjects.Triggers;

public partial class MapEvent
{
    public enum EventState
    {
        none = 0,   // disabled
        ready_to_use = 1,
        used = 2,
    }
}
