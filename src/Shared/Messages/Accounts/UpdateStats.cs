namespace Tolvar.Shared;

public class UpdateStatsRequest : ApiRequestBase
{
    public List<PlayerStatModel>? Stats;
}

public class UpdateStatsResponse : ApiResponseBasic;

/// <summary>Nobody sends it.</summary>
public class SendStatisticsRequest : ApiRequestBase
{
    public Dictionary<string, string>? Values;
}
