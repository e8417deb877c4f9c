using System.Diagnostics.CodeAnalysis;
using Mirevale.Economy.Prices;
using Mirevale.Economy.Requirements;

namespace Mirevale.Economy.Products;

/// <summary>Anything the player can own, from weapons to lootboxes.</summary>
public abstract class ProductInfo : DataAsset, IRandomWeight
{
    public ProductType ProductType;
    public Rarity Rarity = Rarity.Common;
    public bool IsUnlockedByDefault;
    public List<ProductVariant> Variants = [];
    public bool DisplayInShop = true;
    public bool CanBuyInShop = true;
    public bool CanDropInLootbox = true;
    public bool CanBeUsedInMapEditor = true;

    /// <summary>The requirement that unlocks the product automatically.</summary>
    public Requirement? UnlockRequirement;

    public Sprite? Icon;
    public Sprite? OutlinedIcon;

    /// <summary>The shop sorts products by this index first, then by price.</summary>
    public int ExplicitShopIndex;

    public AudioInfoSO? ShopEquipSound;

    public virtual int RandomWeight { get; set; } = 1000;

    /// <summary>Identifies the product in saves, prices and rewards.</summary>
    public abstract string ProductId { get; }

    /// <summary>The localisation key of the product's name.</summary>
    public abstract string ProductNameLKey { get; }

    /// <summary>The localisation key of a hint on how to unlock this product. Only used if there's no <see cref="UnlockRequirement"/>.</summary>
    public string UnlockMessageLKey => $"product.UnlockMessage.{ProductId}";

    public Price Price
    {
        get
        {
            Game.Config<ProductPricesRemoteConfig>().GetPriceBy(ProductId, out Price price);
            return price;
        }
    }

    [GeneratedTextKeys("")]
    static IEnumerable<string> NameKeys => Assets.All<ProductInfo>("Content").Select(static product => product.ProductNameLKey);

    public bool TryGetVariant(ProductVariantType variantType, [NotNullWhen(true)] out ProductVariant? variant)
    {
        variant = Variants.Find(variant => variant.VariantType == variantType);
        return variant != null;
    }

    /// <summary>Creates a blank variant for a designer to fill in, or returns null if this type of product has no variants.</summary>
    public virtual ProductVariant? CreateVariant() => null;

    public void RemoveVariant(ProductVariant variant) => Variants.Remove(variant);
}
