namespace Mirevale.Unused.Screens;

public class AdManagerScreenData : IContainerData;
