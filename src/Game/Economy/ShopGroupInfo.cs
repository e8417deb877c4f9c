namespace Mirevale.Economy;

/// <summary>Products that are equipped together: all of one type.</summary>
public class ShopGroupInfo : DataAsset
{
    public ProductType Type;

    /// <summary>What a new player has equipped.</summary>
    public string[] DefaultProductIds = [];

    public string GroupId => $"shopgroup.{Type}";
}
