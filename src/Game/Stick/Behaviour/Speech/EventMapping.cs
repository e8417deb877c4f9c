namespace Mirevale.Stick.Behaviour.Speech;

/// <summary>How a figure reacts when it notices an event.</summary>
public class EventMapping
{
    public string EventName = "";

    /// <summary>How much the event adds to each emotion.</summary>
    public List<KeyValue<EmotionType, float>> EmotionChanges = [];

    /// <summary>Lines the figure may say about the event.</summary>
    public SO_DialogueConfigs? DialogueConfigs;
}
