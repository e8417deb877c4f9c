namespace Mirevale.Menus.Goals;

public class MissionScreenData : IContainerData;
