namespace Mirevale.Workshop.Browser;

public class MapBrowserScreenData : IContainerData;
