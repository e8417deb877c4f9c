namespace Mirevale.Economy;

public enum ShopProductState
{
    None = 0,
    Locked = 1,
    Unlocked = 2,
}
