namespace Mirevale.Tests.Shared.Values;

public class CurrencyTests
{
    [Fact]
    public void Prices_are_sorted_by_currency_and_then_by_amount()
    {
        Currency[] sorted = [new(CurrencyType.Undefined, 7), new(CurrencyType.Money, 100), new(CurrencyType.Coins, 5), new(CurrencyType.Ads, 1)];

        Assert.Equal([7, 10_000_100, 20_000_005, 30_000_001], sorted.Select(price => price.GetComparableValue()));
    }

    [Theory]
    [InlineData(10, 1.5f, 15)]
    [InlineData(10, 0.99f, 9)]
    [InlineData(-10, 0.99f, -9)]
    public void Multiplying_rounds_towards_zero(int amount, float factor, int expected)
    {
        Currency product = new Currency(CurrencyType.Coins, amount) * factor;

        Assert.Equal((CurrencyType.Coins, expected), (product.Type, product.Amount));
    }
}
