namespace Mirevale.Economy.Products;

/// <summary>An alternative look for a product, unlocked and sold separately.</summary>
public class ProductVariant : ProductInfo
{
    public ProductVariantType VariantType;
    public ProductInfo BaseProduct;

    public override string ProductId => $"{BaseProduct.ProductId}.{VariantType}";

    public override string ProductNameLKey => $"{BaseProduct.ProductNameLKey}.{VariantType}";   // a text of its own, because in German the adjective depends on the noun
}
