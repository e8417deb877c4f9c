using Mirevale.Economy.Products;

namespace Mirevale.Menus.Roulettes;

public class RouletteItemProduct : RouletteItem
{
    public ProductInfo ProductInfo;

    public override RouletteItemType Type => RouletteItemType.Product;
}
