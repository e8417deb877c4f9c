namespace Tolvar.Shared;

public class GetMapsDataRequest : ApiRequestBase
{
    public List<int>? MapIds;
}

/// <summary>The requested maps, without any that don't exist.</summary>
public class GetMapsDataResponse : ApiResponseBase
{
    public List<MapDto>? Maps;
}
