namespace Mirevale.LevelObjects.Triggers;

public partial class MapEvent
{
    /// <summary>How often an event can happen before the player returns to a checkpoint, which resets it. <see cref="none"/> has the same effect as <see cref="once"/>.</summary>
    public enum EventRepeatType
    {
        none = 0,
        once = 1,
        multiple = 2,
    }
}
