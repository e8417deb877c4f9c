namespace Mirevale.Menus.Store;

public class GameContentInfoScreenData : IContainerData;
