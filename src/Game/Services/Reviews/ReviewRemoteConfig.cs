namespace Mirevale.Services.Reviews;

public class ReviewRemoteConfig : RemoteConfigBase
{
    public float PlaytimeThreshold;   // seconds of playtime before asking for a review
    public List<ReviewTriggerType> ActiveTriggers = [];
}
