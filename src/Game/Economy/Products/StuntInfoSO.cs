namespace Mirevale.Economy.Products;

/// <summary>A stunt the player can buy. It shares its name with its animation.</summary>
public class StuntInfoSO : ProductInfo
{
    public string StuntName => Name;

    public string DescriptionLKey => $"{Name}.descr";

    public override string ProductId => Name;

    public override string ProductNameLKey => Name;

    [GeneratedTextKeys("")]
    static IEnumerable<string> Descriptions => Assets.All<StuntInfoSO>("Content/StuntInfos").Select(static stunt => stunt.DescriptionLKey);
}
