namespace Mirevale.Services.Analytics;

public record TutorialAnalyticsEvent
{
    public enum EventType
    {
        Start = 0,
        StepStarted = 1,
        StepCompleted = 2,
        Completed = 3,
    }

    public EventType Type;

    /// <summary>Of the two events that speak of a step.</summary>
    public string? Step;

    /// <summary>How long the completed step took, in real time.</summary>
    public float TimeSeconds;
}
