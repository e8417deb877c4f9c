namespace Mirevale.Services.Ads;

/// <summary>An analytics event for an attempt to show an ad.</summary>
public class AdEvent
{
    public enum EventType
    {
        Show = 0,
        FailedToShow = 1,
        NotReady = 2,
    }

    public EventType Type;
    public string? Args;
    public string Placement;
    public string AdType;
}
