namespace Mirevale.Data.Records;

/// <summary>The products the player has equipped from one of the shop's groups.</summary>
public class ShopGroup
{
    public string? GroupId;
    public List<string> SelectedProductIds = [];
}
