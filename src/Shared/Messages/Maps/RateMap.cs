namespace Tolvar.Shared;

public class RateMapRequest : ApiRequestBase
{
    public int MapId;

    /// <summary>Stars, from 1.</summary>
    public int Rating;
}

public class RateMapResponse(RateMapResponse.Outcome type, string? message = null) : ApiResponseEnum<RateMapResponse.Outcome>(type)
{
    public string? Message = message;

    public enum Outcome
    {
        Success = 0,
        AlreadyRated = 1,
        Error = 2,
        SelfReview = 3,
        MapNotFound = 4,
        PlayerNotFound = 5,
        DoesNotOwnMap = 6,
        UnknownError = 7,
    }
}
