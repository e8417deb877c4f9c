namespace Mirevale.Economy;

public enum BuyResult
{
    None = 0,
    Success = 1,
    Failed = 2,
}
