namespace Mirevale.Economy;

/// <summary>What may be paid for something: any one of the currencies.</summary>
public class Price
{
    public List<Currency> Currencies = [];

    public static Price None => new() { Currencies = [new Currency(CurrencyType.None, 0)] };
}
