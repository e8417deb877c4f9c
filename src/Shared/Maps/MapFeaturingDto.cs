namespace Tolvar.Shared;

public class MapFeaturingDto
{
    public MapFeatureType Type;
    public MapDto? Map;
}
