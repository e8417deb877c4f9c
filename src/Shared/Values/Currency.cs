namespace Tolvar.Shared;

/// <summary>An amount of a currency, such as a price, balance or reward.</summary>
public class Currency
{
    public CurrencyType Type;
    public int Amount;

    public Currency()
    {
    }

    public Currency(CurrencyType type, int amount)
    {
        Type = type;
        Amount = amount;
    }

    public Currency Copy() => new(Type, Amount);

    /// <summary>Returns a value for sorting prices: Money first, then Gems and Coins, then Ads.</summary>
    public long GetComparableValue() => Amount + Type switch
    {
        CurrencyType.Money => 10_000_000L,
        CurrencyType.Gems or CurrencyType.Coins => 20_000_000L,
        CurrencyType.Ads => 30_000_000L,
        _ => 0L,
    };

    public static Currency operator *(Currency currency, float factor) =>
        new(currency.Type, (int)(currency.Amount * factor));
}
