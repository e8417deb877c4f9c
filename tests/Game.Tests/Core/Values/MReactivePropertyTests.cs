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
    public void Subscribers_are_only_notified_of_changes(float before, float after, bool isNotified)
    {
        var property = new MReactiveProperty<float>(before);
        property.Subscribe(Record, false);

        property.Value = after;

        Assert.Equal(isNotified ? [$"{before}>{after}"] : [], _calls);
        property.SetValueForceNotify(property.Value);
        Assert.Equal(isNotified ? 2 : 1, _calls.Count);
    }

    [Fact]
    public void Subscribing_twice_means_two_calls()
    {
        var property = new MReactiveProperty<int>(1);
        property.Subscribe(Record, false);
        property.Subscribe(Record, true);
        Assert.Equal(["1>1"], _calls);

        property.Value = 2;
        Assert.Equal(["1>1", "1>2", "1>2"], _calls);

        property.Unsubscribe(Record);
        property.Value = 3;
        Assert.Equal(["1>1", "1>2", "1>2", "2>3"], _calls);
    }

    [Fact]
    public void Subscribing_during_a_change_takes_effect_with_the_next_one()
    {
        var property = new MReactiveProperty<int>(0);
        property.OnChanged += (_, value) =>
        {
            if (value != 1)
                return;
            property.Unsubscribe(Record);
            property.Subscribe(RecordLate, false);
        };
        property.Subscribe(Record, false);

        property.Value = 1;
        property.Value = 2;

        Assert.Equal(["0>1", "late 1>2"], _calls);
    }

    [Fact]
    public void Values_can_be_saved_and_loaded()
    {
        string json = JsonUtils.Serializer.Serialize(new MReactiveProperty<CurrencyType>(CurrencyType.Coins));

        Assert.Equal("""{"_value":"Coins"}""", json.ReplaceLineEndings("").Replace(" ", ""));
        Assert.Equal(CurrencyType.Coins, JsonUtils.Serializer.Deserialize<MReactiveProperty<CurrencyType>>(json)!.Value);
    }

    void Record(int before, int after) => _calls.Add($"{before}>{after}");

    void Record(float before, float after) => _calls.Add($"{before}>{after}");

    void RecordLate(int before, int after) => _calls.Add($"late {before}>{after}");
}
