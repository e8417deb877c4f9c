using Mirevale.Economy.Currencies;

namespace Mirevale.Tests.Economy.Currencies;

public class CurrencyContainerTests
{
    readonly List<string> _changes = [];
    readonly CurrencyContainer _container = new() { Limits = { [CurrencyType.Heart] = (0, 3) } };

    public CurrencyContainerTests()
    {
        _container.Put(Hearts(3));
        _container.Subscribe(RecordChange, false);
    }

    [Theory]
    [InlineData(1, "Heart 3>3")]
    [InlineData(-1, "Heart 3>2")]
    [InlineData(-5, "Heart 3>0")]
    public void Put_clamps_to_the_limits(int amount, string change)
    {
        _container.Put(Hearts(amount));

        Assert.Equal([change], _changes);
    }

    [Fact]
    public void Take_removes_all_or_nothing()
    {
        Assert.False(_container.Take(Hearts(4)));
        Assert.False(_container.Take(new Currency(CurrencyType.Money, 0)));
        Assert.True(_container.Take(Hearts(2)));

        Assert.Equal(["Heart 3>1"], _changes);
    }

    [Fact]
    public void Returned_currencies_are_copies()
    {
        _container.Put(new Currency(CurrencyType.Money, 50));
        _container.GetAll()[0].Amount = 99;
        _container.Copy().Put(Hearts(-1));

        Assert.True(_container.Get(CurrencyType.Heart, out Currency? hearts));
        Assert.Equal(3, hearts!.Amount);
        Assert.Equal(["Money 0>50"], _changes);
    }

    [Fact]
    public void Subscribing_can_report_existing_currencies()
    {
        _container.Put(new Currency(CurrencyType.Money, 50));
        _changes.Clear();

        _container.Subscribe(RecordChange, true);

        Assert.Equal(["Heart 3>3", "Money 50>50"], _changes);
    }

    static Currency Hearts(int amount) => new(CurrencyType.Heart, amount);

    void RecordChange(Currency before, Currency after) => _changes.Add($"{after.Type} {before.Amount}>{after.Amount}");
}
