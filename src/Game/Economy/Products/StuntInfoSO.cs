namespace Mirevale.Economy.Products;

/// <summary>A stunt the player can buy. Has the same name as its animation.</summary>
public class StuntInfoSO : ProductInfo
{
    public string StuntName => Name;

    public string DescriptionLKey => $"{Name}.descr";

    public override string ProductId => Name;

    public override string ProductNameLKey => Name;

    [GeneratedTextKeys("")]
    static IEnumerable<string> Descriptions => Assets.All<StuntInfoSO>("Content/StuntInfos").Select(static stunt => stunt.DescriptionLKey);
}
