namespace Tolvar.Shared;

/// <summary>Asks whose code it is, before it is claimed.</summary>
public class CheckReferrerRequest : ApiRequestBase
{
    public string? ReferrerCode;
}

public class CheckReferrerResponse(ClaimReferrerResponse.Outcome type) : ApiResponseEnum<ClaimReferrerResponse.Outcome>(type)
{
    public PlayerModel? ReferrerPlayer;
}
