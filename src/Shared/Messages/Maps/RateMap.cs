namespace Tolvar.Shared;

public class RateMapRequest : ApiRequestBase
{
    public int MapId;

    public int Rating;   // stars, from 1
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
