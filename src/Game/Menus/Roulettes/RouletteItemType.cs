namespace Mirevale.Menus.Roulettes;

public enum RouletteItemType
{
    None = 0,
    Currency = 1,
    Product = 2,
    Level = 3,
}
