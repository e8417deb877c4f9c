using Mirevale.Economy.Products;

namespace Mirevale.Economy.Store;

/// <summary>A shop category, with limits on how many of its products the player can equip at a time.</summary>
public class ShopGroupInfo : DataAsset
{
    public ProductType Type;
    public Sprite? Icon;
    public int MaxSelectedItems = 1;
    public int MinSelectedItems = 1;
    public string[] DefaultProductIds = [];   // equipped by new players

    public string GroupId => $"shopgroup.{Type}";

    public string LocalizationKey => $"shopgroup.name.{Type}";

    [GeneratedTextKeys("shopgroup.name.")]
    static IEnumerable<string> TypeNames => Assets.All<ShopGroupInfo>("Content/ShopGroupInfos").Select(static group => $"{group.Type}");
}
