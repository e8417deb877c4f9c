namespace Mirevale.Menus.Store;

public class OrbelleGiftScreenData : IContainerData;
