using Mirevale.Maps.Storage;

namespace Mirevale.Workshop.MapPage;

public class PublishedMapScreenData(MapController map) : IContainerData
{
    public MapController Map = map;   // includes the server's data once it has been loaded
}
