namespace Mirevale.LevelObjects.Triggers;

public partial class MapEvent
{
    public enum EventState
    {
        /// <summary>Switched off.</summary>
        none = 0,
        ready_to_use = 1,
        used = 2,
    }
}
