namespace Mirevale.Economy;

public enum ProductVariantType
{
    None = 0,
    NewYear = 1,
    Golden = 2,
    Nerf = 3,
}
