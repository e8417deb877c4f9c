namespace Tolvar.Shared;

public class RateMapRequest : ApiRequestBase
{
    public int MapId;

    public int Rating;   // 1 to 5 stars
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
