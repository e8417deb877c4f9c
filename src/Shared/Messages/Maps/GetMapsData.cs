namespace Tolvar.Shared;

public class GetMapsDataRequest : ApiRequestBase
{
    public List<int>? MapIds;
}

/// <summary>Whoever isn't in it isn't there.</summary>
public class GetMapsDataResponse : ApiResponseBase
{
    public List<MapDto>? Maps;
}
