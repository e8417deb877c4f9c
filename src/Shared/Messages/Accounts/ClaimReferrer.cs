namespace Tolvar.Shared;

/// <summary>Names the friend who referred this player.</summary>
public class ClaimReferrerRequest : ApiRequestBase
{
    public string? ReferrerCode;
}

public class ClaimReferrerResponse(ClaimReferrerResponse.Outcome type) : ApiResponseEnum<ClaimReferrerResponse.Outcome>(type)
{
    public enum Outcome
    {
        Success = 0,
        AlreadyHasReferrer = 1,
        UnknownError = 2,
        PlayerNotFound = 3,
        ReferrerNotFound = 4,
        TooLateToActivate = 5,
        CantSpecifyYourself = 6,
    }
}
