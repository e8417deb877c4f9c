namespace Mirevale.Economy.Prices;

/// <summary>The price of an item. The player can choose any one of its currencies.</summary>
public class Price
{
    public List<Currency> Currencies = [];

    public static Price None => new() { Currencies = [new Currency(CurrencyType.None, 0)] };

    /// <summary>Returns a value for sorting products by price, based on the most expensive currency.</summary>
    public long GetComparableValue() => Currencies.Max(static currency => currency.GetComparableValue());

    public Currency GetMinCurrency() => Currencies.MinBy(static currency => currency.GetComparableValue())!;

    public Currency? GetCurrencyBy(CurrencyType type) => Currencies.Find(currency => currency.Type == type);

    /// <summary>Returns the same as <see cref="GetCurrencyBy"/>. Despite the name, the price keeps the currency.</summary>
    public Currency? TakeCurrencyBy(CurrencyType type) => GetCurrencyBy(type);
}
