namespace Mirevale.Economy.Products;

/// <summary>Another look of a product, a product itself.</summary>
public class ProductVariant : ProductInfo
{
    public ProductVariantType VariantType;
    public ProductInfo BaseProduct;

    public override string ProductId => $"{BaseProduct.ProductId}.{VariantType}";

    public override string ProductNameLKey => $"variant.{VariantType}";
}
