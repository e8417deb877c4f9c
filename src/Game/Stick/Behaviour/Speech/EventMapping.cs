namespace Mirevale.Stick.Behaviour.Speech;

/// <summary>What an event does to whoever perceives it.</summary>
public class EventMapping
{
    public string EventName = "";

    /// <summary>How much is added to each emotion.</summary>
    public List<KeyValue<EmotionType, float>> EmotionChanges = [];

    /// <summary>What may be said about it.</summary>
    public SO_DialogueConfigs? DialogueConfigs;
}
