using Mirevale.Maps.Storage;

namespace Mirevale.Workshop.Publishing;

public class PublishMapScreenData(MapController map) : IContainerData
{
    public MapController Map = map;

    /// <summary>Called when the screen closes. The bool is true if the map has been published.</summary>
    public Action<bool>? OnHide;
}
