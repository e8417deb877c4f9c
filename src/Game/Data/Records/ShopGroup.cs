namespace Mirevale.Data.Records;

/// <summary>The products the player has equipped from a group in the shop.</summary>
public class ShopGroup
{
    public string? GroupId;
    public List<string> SelectedProductIds = [];
}
