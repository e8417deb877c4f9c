namespace Mirevale.Economy.Products;

/// <summary>A stunt is named like its animation.</summary>
public class StuntInfoSO : ProductInfo
{
    public string StuntName => Name;

    public string DescriptionLKey => $"{Name}.descr";

    public override string ProductId => Name;

    public override string ProductNameLKey => Name;

    [TextFamily("")]
    static IEnumerable<string> Keys =>
        Assets.All<StuntInfoSO>("Content/StuntInfos").SelectMany(static stunt => new[] { stunt.ProductNameLKey, stunt.DescriptionLKey });
}
