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
    public string? Step;   // only set by StepStarted and StepCompleted
    public float TimeSeconds;   // real time spent on the completed step
}
