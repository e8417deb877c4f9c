namespace Tolvar.Shared;

/// <summary>Looks up who a referral code belongs to before the player claims it.</summary>
public class CheckReferrerRequest : ApiRequestBase
{
    public string? ReferrerCode;
}

public class CheckReferrerResponse(ClaimReferrerResponse.Outcome type) : ApiResponseEnum<ClaimReferrerResponse.Outcome>(type)
{
    public PlayerModel? ReferrerPlayer;
}
