using Mirevale.Data;

namespace Mirevale.Tests.Core.Values;

public class MReactivePropertyTests
{
    readonly List<string> _calls = [];

    [Theory]
    [InlineData(1f, 2f, true)]
    [InlineData(1f, 1f, false)]
    [InlineData(float.NaN, float.NaN, false)]
    [InlineData(0f, -0f, false)]
    public void Tells_of_another_value_only(float before, float after, bool told)
    {
        var property = new MReactiveProperty<float>(before);
        property.Subscribe(Note, false);

        property.Value = after;

        Assert.Equal(told ? [$"{before}>{after}"] : [], _calls);
        property.SetValueForceNotify(property.Value);
        Assert.Equal(told ? 2 : 1, _calls.Count);
    }

    [Fact]
    public void A_subscriber_counts_as_often_as_it_subscribed()
    {
        var property = new MReactiveProperty<int>(1);
        property.Subscribe(Note, false);
        property.Subscribe(Note, true);
        Assert.Equal(["1>1"], _calls);

        property.Value = 2;
        Assert.Equal(["1>1", "1>2", "1>2"], _calls);

        property.Unsubscribe(Note);
        property.Value = 3;
        Assert.Equal(["1>1", "1>2", "1>2", "2>3"], _calls);
    }

    [Fact]
    public void Subscribing_during_a_call_counts_from_the_next_one()
    {
        var property = new MReactiveProperty<int>(0);
        property.OnChanged += (_, value) =>
        {
            if (value != 1)
                return;
            property.Unsubscribe(Note);
            property.Subscribe(NoteLate, false);
        };
        property.Subscribe(Note, false);

        property.Value = 1;
        property.Value = 2;

        Assert.Equal(["0>1", "late 1>2"], _calls);
    }

    [Fact]
    public void Is_saved_through_its_stored_value()
    {
        string json = JsonUtils.Serializer.Serialize(new MReactiveProperty<CurrencyType>(CurrencyType.Coins));

        Assert.Equal("""{"_value":"Coins"}""", json.ReplaceLineEndings("").Replace(" ", ""));
        Assert.Equal(CurrencyType.Coins, JsonUtils.Serializer.Deserialize<MReactiveProperty<CurrencyType>>(json)!.Value);
    }

    void Note(int before, int after) => _calls.Add($"{before}>{after}");

    void Note(float before, float after) => _calls.Add($"{before}>{after}");

    void NoteLate(int before, int after) => _calls.Add($"late {before}>{after}");
}
