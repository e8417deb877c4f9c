namespace Tolvar.Shared;

/// <summary>Asks whose referral code this is before claiming it.</summary>
public class CheckReferrerRequest : ApiRequestBase
{
    public string? ReferrerCode;
}

public class CheckReferrerResponse(ClaimReferrerResponse.Outcome type) : ApiResponseEnum<ClaimReferrerResponse.Outcome>(type)
{
    public PlayerModel? ReferrerPlayer;
}
