namespace Mirevale.Economy;

public class StuntInfoSO : ProductInfo
{
    public override string ProductId => Name;
}
