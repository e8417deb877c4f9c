namespace Tolvar.Shared;

public class GetMapsDataRequest : ApiRequestBase
{
    public List<int>? MapIds;
}

/// <summary>Leaves out maps that don't exist.</summary>
public class GetMapsDataResponse : ApiResponseBase
{
    public List<MapDto>? Maps;
}
