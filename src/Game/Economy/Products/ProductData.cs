using Mirevale.Economy.Store;

namespace Mirevale.Economy.Products;

/// <summary>The saved state of a product.</summary>
public class ProductData
{
    public string? ProductId;
    public ShopProductState State;
    public int AdsWatched;   // counts towards a price in ads
    public ProductVariantType Variant;   // the equipped one
    public bool IsNew;   // unlocked, but not seen in the shop yet
}
