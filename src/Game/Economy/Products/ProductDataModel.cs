namespace Mirevale.Economy.Products;

/// <summary>An equipped product, as a player's profile tells it.</summary>
public class ProductDataModel
{
    public string? Id;
    public string? Variant;
}
