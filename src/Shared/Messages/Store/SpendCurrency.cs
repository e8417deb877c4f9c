namespace Tolvar.Shared;

public class SpendCurrencyRequest : ApiRequestBase
{
    public string? Currency;
    public long Amount;

    /// <summary>The type of item the currency is spent on. <see cref="SpendId"/> identifies the item.</summary>
    public string? SpendType;
    public string? SpendId;

    public string? Metadata;
}

public class SpendCurrencyResponse(SpendCurrencyResponse.Outcome type) : ApiResponseEnum<SpendCurrencyResponse.Outcome>(type)
{
    public string? Currency;

    /// <summary>The balance after spending.</summary>
    public long NewAmount;

    public enum Outcome { UnknownError = -1, Success = 0, UnknownCurrency = 1, NotEnoughCurrency = 2, InvalidAmount = 3 }
}
