namespace Mirevale.LevelObjects.Triggers;

public partial class MapEvent
{
    /// <summary>The first two are alike: once, until the level is restarted.</summary>
    public enum EventRepeatType
    {
        none = 0,
        once = 1,
        multiple = 2,
    }
}
