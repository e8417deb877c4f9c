using Mirevale.Maps.Storage;

namespace Mirevale.Workshop.MapPage;

public class PublishedMapScreenData(MapController map) : IContainerData
{
    /// <summary>With what the workshop says about it, once that is known.</summary>
    public MapController Map = map;
}
