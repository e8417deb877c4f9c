namespace Mirevale.Economy.Store;

public class BuyResponse
{
    public BuyResult Result;
}
