namespace Mirevale.Economy;

public class BuyResponse
{
    public BuyResult Result;
}
