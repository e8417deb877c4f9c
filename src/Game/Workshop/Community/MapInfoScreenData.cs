using Mirevale.Maps.Storage;

namespace Mirevale.Workshop.Community;

public record MapInfoScreenData(MapController Map) : IContainerData;
