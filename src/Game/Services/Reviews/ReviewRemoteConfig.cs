namespace Mirevale.Services.Reviews;

public class ReviewRemoteConfig : RemoteConfigBase
{
    /// <summary>Seconds of play before a review is asked for.</summary>
    public float PlaytimeThreshold;

    public List<ReviewTriggerType> ActiveTriggers = [];
}
