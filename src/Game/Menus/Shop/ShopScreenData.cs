namespace Mirevale.Menus.Shop;

public class ShopScreenData : IContainerData;
