namespace Tolvar.Shared;

public class FetchRewardsRequest : ApiRequestBase;

public class FetchRewardsResponse : ApiResponseBase
{
    /// <summary>The rewards the player hasn't claimed yet.</summary>
    public List<RewardDto>? Rewards;
}

public class ClaimRewardsRequest : ApiRequestBase
{
    public List<string>? RewardIds;
}

public class ClaimRewardsResponse : ApiResponseBase
{
    /// <summary>May contain fewer IDs than requested.</summary>
    public List<string>? ClaimedRewardsIds;
}
