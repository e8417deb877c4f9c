namespace Mirevale.LevelObjects.Triggers;

/// <summary>A step of a sequence.</summary>
public record SequenceEvent
{
    public SceneEvent Event = new();

    /// <summary>Before the event, in seconds.</summary>
    public float Delay;
    public bool UnscaledTime;
}
