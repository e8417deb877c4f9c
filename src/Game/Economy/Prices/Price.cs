namespace Mirevale.Economy.Prices;

/// <summary>An item's price in one or more currencies. The player chooses which one to pay in.</summary>
public class Price
{
    public List<Currency> Currencies = [];

    public static Price None => new() { Currencies = [new Currency(CurrencyType.None, 0)] };

    /// <summary>Returns a number for sorting products by price, based on the most expensive currency.</summary>
    public long GetComparableValue() => Currencies.Max(static currency => currency.GetComparableValue());

    public Currency GetMinCurrency() => Currencies.MinBy(static currency => currency.GetComparableValue())!;

    public Currency? GetCurrencyBy(CurrencyType type) => Currencies.Find(currency => currency.Type == type);

    /// <summary>An alias for <see cref="GetCurrencyBy"/>. Despite its name, it doesn't remove the currency.</summary>
    public Currency? TakeCurrencyBy(CurrencyType type) => GetCurrencyBy(type);
}
