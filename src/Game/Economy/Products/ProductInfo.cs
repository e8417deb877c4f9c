using System.Diagnostics.CodeAnalysis;
using Mirevale.Economy.Prices;
using Mirevale.Economy.Requirements;

namespace Mirevale.Economy.Products;

/// <summary>Something that the player can own.</summary>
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

    /// <summary>Unlocks it by itself once it holds.</summary>
    public Requirement? UnlockRequirement;

    public Sprite? Icon;
    public Sprite? OutlinedIcon;

    /// <summary>The shop sorts by it before it sorts by price.</summary>
    public int ExplicitShopIndex;

    public AudioInfoSO? ShopEquipSound;

    public virtual int RandomWeight { get; set; } = 1000;

    /// <summary>How saves, prices and rewards name it.</summary>
    public abstract string ProductId { get; }

    /// <summary>The key of its name.</summary>
    public abstract string ProductNameLKey { get; }

    /// <summary>The key of what the shop says of it while it is locked, if no requirement says it.</summary>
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
    static IEnumerable<string> Names => Assets.All<ProductInfo>("Content").Select(static product => product.ProductNameLKey);

    public bool TryGetVariant(ProductVariantType variantType, [NotNullWhen(true)] out ProductVariant? variant)
    {
        variant = Variants.Find(variant => variant.VariantType == variantType);
        return variant != null;
    }

    /// <summary>For whoever writes content: a new one to be filled in. Null for kinds of products that have none.</summary>
    public virtual ProductVariant? CreateVariant() => null;

    public void RemoveVariant(ProductVariant variant) => Variants.Remove(variant);
}
