namespace Mirevale.Economy;

/// <summary>A stunt is named like its animation.</summary>
public class StuntInfoSO : ProductInfo
{
    public string StuntName => Name;

    public string DescriptionLKey => $"{Name}.descr";

    public override string ProductId => Name;

    public override string ProductNameLKey => Name;
}
