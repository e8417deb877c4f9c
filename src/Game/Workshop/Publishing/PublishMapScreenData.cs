using Mirevale.Maps.Storage;

namespace Mirevale.Workshop.Publishing;

public class PublishMapScreenData(MapController map) : IContainerData
{
    public MapController Map = map;

    /// <summary>Gets whether the map was published.</summary>
    public Action<bool>? OnHide;
}
