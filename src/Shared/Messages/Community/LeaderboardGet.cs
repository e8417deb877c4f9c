namespace Tolvar.Shared;

public class LeaderboardGetRequest : ApiRequestBase
{
    public LeaderboardArgs? Args;
}

public class LeaderboardGetResponse : ApiResponseBase
{
    public List<LeaderboardPlayerModel>? Players;

    /// <summary>The caller's own entry.</summary>
    public LeaderboardPlayerModel? Requestee;

    public DateTime WeekStart;
}
