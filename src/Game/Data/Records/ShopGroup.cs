namespace Mirevale.Data.Records;

/// <summary>What is equipped of one group of products.</summary>
public class ShopGroup
{
    public string? GroupId;
    public List<string> SelectedProductIds = [];
}
