namespace Mirevale.Economy.Products;

public class RouletteItemProduct : RouletteItem
{
    public ProductInfo ProductInfo;

    public override Sprite? Icon => ProductInfo.Icon;

    public override string Name => $"{MFormat.Localize($"product.type.name.{ProductInfo.ProductType}")}: {MFormat.ProductName(ProductInfo, new())}";
}
