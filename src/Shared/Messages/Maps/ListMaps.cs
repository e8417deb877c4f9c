namespace Tolvar.Shared;

public class ListMapsRequest : ApiRequestBase
{
    public MapRankingType RankingPreset;
    public MapSearchArgs? SearchArgs;

    /// <summary>From 0.</summary>
    public int Page;
}

public class ListMapsResponse : ApiResponseBase
{
    public List<MapDto>? Maps;
    public SearchMapsPageData? PageData;
}
