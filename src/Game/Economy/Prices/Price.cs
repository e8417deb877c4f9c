namespace Mirevale.Economy.Prices;

/// <summary>What may be paid for something: any one of the currencies.</summary>
public class Price
{
    public List<Currency> Currencies = [];

    public static Price None => new() { Currencies = [new Currency(CurrencyType.None, 0)] };

    /// <summary>Sorts the products of the shop: by their dearest currency.</summary>
    public long GetComparableValue() => Currencies.Max(static currency => currency.GetComparableValue());

    public Currency GetMinCurrency() => Currencies.MinBy(static currency => currency.GetComparableValue())!;

    public Currency? GetCurrencyBy(CurrencyType type) => Currencies.Find(currency => currency.Type == type);

    /// <summary>The same: the price keeps it.</summary>
    public Currency? TakeCurrencyBy(CurrencyType type) => GetCurrencyBy(type);
}
