namespace Mirevale.Spare.Screens;

public class AdManagerScreenData : IContainerData;
