using Mirevale.Economy.Store;

namespace Mirevale.Economy.Products;

/// <summary>What the player has done with a product.</summary>
public class ProductData
{
    public string? ProductId;
    public ShopProductState State;

    /// <summary>Towards a price in ads.</summary>
    public int AdsWatched;

    /// <summary>The one that is equipped.</summary>
    public ProductVariantType Variant;

    /// <summary>Unlocked, and not yet seen in the shop.</summary>
    public bool IsNew;
}
