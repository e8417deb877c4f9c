using Mirevale.Maps.Storage;

namespace Mirevale.Workshop.MapPage;

public record MapScreenData(MapController Map) : IContainerData;
