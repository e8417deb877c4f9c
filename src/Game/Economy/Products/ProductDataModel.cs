namespace Mirevale.Economy.Products;

/// <summary>An equipped product, as stored in a player's online profile.</summary>
public class ProductDataModel
{
    public string? Id;
    public string? Variant;
}
