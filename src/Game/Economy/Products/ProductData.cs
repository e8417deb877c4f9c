using Mirevale.Economy.Store;

namespace Mirevale.Economy.Products;

/// <summary>The saved state of a product.</summary>
public class ProductData
{
    public string? ProductId;
    public ShopProductState State;
    public int AdsWatched;   // number of ads watched so far, for prices in ads
    public ProductVariantType Variant;   // the equipped variant
    public bool IsNew;   // unlocked, but not seen in the shop yet
}
