namespace Mirevale.Economy.Store;

public enum BuyResult
{
    None = 0,
    Success = 1,
    Failed = 2,
}
