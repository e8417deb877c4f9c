namespace Tolvar.Shared;

public class FetchRewardsRequest : ApiRequestBase;

public class FetchRewardsResponse : ApiResponseBase
{
    /// <summary>Those that nobody has claimed yet.</summary>
    public List<RewardDto>? Rewards;
}

public class ClaimRewardsRequest : ApiRequestBase
{
    public List<string>? RewardIds;
}

public class ClaimRewardsResponse : ApiResponseBase
{
    /// <summary>Maybe fewer than were asked for.</summary>
    public List<string>? ClaimedRewardsIds;
}
