namespace Tolvar.Shared;

public class ListMapsRequest : ApiRequestBase
{
    public MapRankingType RankingPreset;
    public MapSearchArgs? SearchArgs;

    public int Page;   // starts at 0
}

public class ListMapsResponse : ApiResponseBase
{
    public List<MapDto>? Maps;
    public SearchMapsPageData? PageData;
}
