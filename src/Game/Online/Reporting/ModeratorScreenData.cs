namespace Mirevale.Online.Reporting;

public class ModeratorScreenData : IContainerData;
