using Mirevale.Economy.Products;

namespace Mirevale.Economy.Store;

/// <summary>Products that are equipped together: all of one type.</summary>
public class ShopGroupInfo : DataAsset
{
    public ProductType Type;
    public Sprite? Icon;
    public int MaxSelectedItems = 1;
    public int MinSelectedItems = 1;

    /// <summary>What a new player has equipped.</summary>
    public string[] DefaultProductIds = [];

    public string GroupId => $"shopgroup.{Type}";

    public string LocalizationKey => $"shopgroup.name.{Type}";

    [GeneratedTextKeys("shopgroup.name.")]
    static IEnumerable<string> Names => Assets.All<ShopGroupInfo>("Content/ShopGroupInfos").Select(static group => $"{group.Type}");
}
