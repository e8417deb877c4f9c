namespace Tolvar.Shared;

public class FeaturedMapsRequest : ApiRequestBase;

public class FeaturedMapsResponse : ApiResponseBase
{
    public List<MapFeaturingDto>? Featurings;
}
