namespace Tolvar.Shared;

public class UpdateStatsRequest : ApiRequestBase
{
    public List<PlayerStatModel>? Stats;
}

public class UpdateStatsResponse : ApiResponseBasic;

/// <summary>Part of the protocol, but never sent by the game.</summary>
public class SendStatisticsRequest : ApiRequestBase
{
    public Dictionary<string, string>? Values;
}
