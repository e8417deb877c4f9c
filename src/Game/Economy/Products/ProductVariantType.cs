namespace Mirevale.Economy.Products;

public enum ProductVariantType
{
    None = 0,
    NewYear = 1,
    Golden = 2,
    Nerf = 3,
}
