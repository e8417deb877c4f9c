namespace Mirevale.LevelObjects.Triggers;

/// <summary>A step in a <see cref="TriggerSequence"/>.</summary>
public record SequenceEvent
{
    public SceneEvent Event = new();
    public float Delay;   // seconds before the event
    public bool UnscaledTime;
}
