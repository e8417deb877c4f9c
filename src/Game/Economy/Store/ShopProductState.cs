namespace Mirevale.Economy.Store;

public enum ShopProductState
{
    None = 0,
    Locked = 1,
    Unlocked = 2,
}
