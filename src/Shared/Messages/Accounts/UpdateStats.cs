namespace Tolvar.Shared;

public class UpdateStatsRequest : ApiRequestBase
{
    public List<PlayerStatModel>? Stats;
}

public class UpdateStatsResponse : ApiResponseBasic;

/// <summary>Never sent.</summary>
public class SendStatisticsRequest : ApiRequestBase
{
    public Dictionary<string, string>? Values;
}
