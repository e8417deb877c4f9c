using System.Globalization;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Mirevale.Tests.Shared.Json;

public class MyJsonSerializerTests
{
    readonly RecordingLogger _log = new();
    readonly MyJsonSerializer _serializer;

    public MyJsonSerializerTests() => _serializer = new MyJsonSerializer(_log, [new JsonConverter_Vector2()]);

    [Theory]
    [InlineData("'Coins'", CurrencyType.Coins)]
    [InlineData("'coins'", CurrencyType.Coins)]
    [InlineData("'7'", CurrencyType.Coins)]
    [InlineData("'3'", (CurrencyType)3)]
    [InlineData("'Rubies'", CurrencyType.Undefined)]
    [InlineData("7", CurrencyType.Coins)]
    [InlineData("-1", CurrencyType.Undefined)]
    [InlineData("99", CurrencyType.Undefined)]
    [InlineData("4294967303", CurrencyType.Undefined)]
    [InlineData("7.0", CurrencyType.Undefined)]
    [InlineData("true", CurrencyType.Undefined)]
    [InlineData("{'a': [1]}", CurrencyType.Undefined)]
    public void Unknown_enum_values_never_fail(string json, CurrencyType expected)
    {
        Currency currency = _serializer.Deserialize<Currency>($"{{'Type': {json}, 'Amount': 5}}")!;

        Assert.Equal((expected, 5), (currency.Type, currency.Amount));
    }

    [Theory]
    [InlineData("'Currency'", typeof(RewardCurrency))]
    [InlineData("'2'", typeof(RewardProduct))]
    [InlineData("3", typeof(RewardLootbox))]
    [InlineData("'Empty'", typeof(RewardEmpty))]
    [InlineData("'None'", null)]
    [InlineData("'currency'", null)]
    [InlineData("null", null)]
    public void Rewards_are_read_by_their_type(string type, Type? expected)
    {
        JToken json = JToken.Parse($"{{'Rewards': [{{'RewardType': {type}, 'Guid': 'g'}}]}}");

        if (expected == null)
        {
            JsonSerializationException exception = Assert.Throws<JsonSerializationException>(() => _serializer.ToObject<RewardComposite>(json["Rewards"]![0]!));
            Assert.StartsWith("Can't parse Reward '{", exception.Message);
            return;
        }

        Reward reward = Assert.Single(_serializer.ToObject<List<Reward>>(json["Rewards"]!)!);
        Assert.IsType(expected, reward);
        Assert.Equal("g", reward.Guid);
    }

    [Fact]
    public void Bundled_rewards_survive_a_round_trip()
    {
        Reward bundle = new RewardComposite
        {
            Payload = "2024-05-01T12:00:00+02:00",
            Rewards = [new RewardCurrency(new Currency(CurrencyType.Coins, 50)), new RewardProduct { ProductId = "hat" }],
        };

        RewardComposite restored = Assert.IsType<RewardComposite>(_serializer.Deserialize<Reward>(_serializer.Serialize(bundle)));

        Assert.Equal(bundle.Payload, restored.Payload);
        Assert.Equal(["[Reward/Currency] Type:Coins Amount:50", "[Reward/Product] Id:hat"], restored.Rewards.Select(r => $"{r}"));
    }

    [Fact]
    public void Values_are_written_in_the_stored_format()
    {
        Dictionary<string, object> written = JsonConvert.DeserializeObject<Dictionary<string, object>>(_serializer.Serialize(new Sample
        {
            Text = null,
            Time = new DateTime(2024, 5, 1, 12, 0, 0, DateTimeKind.Utc).ToLocalTime(),
            Number = float.NaN,
            Day = DayOfWeek.Friday,
            Items = [],
        }), new JsonSerializerSettings { DateParseHandling = DateParseHandling.None })!;

        Assert.DoesNotContain("Text", written);
        Assert.Equal("2024-05-01T12:00:00.0000000Z", written["Time"]);
        Assert.Equal(0.0, written["Number"]);
        Assert.Equal("Friday", written["Day"]);
    }

    [Fact]
    public void Populating_replaces_lists_and_skips_nulls()
    {
        var sample = new Sample { Text = "a", Number = 2, Items = [1, 2] };

        _serializer.Populate("{'Text': null, 'Items': [3], 'Place': {'x': 1.5}, 'Time': '2024-05-01T12:00:00Z'}", sample);

        Assert.Equal(("a", 2f, new Vector2(1.5f, 0)), (sample.Text, sample.Number, sample.Place));
        Assert.Equal([3], sample.Items);
        Assert.Equal((12, DateTimeKind.Utc), (sample.Time.Hour, sample.Time.Kind));
    }

    [Fact]
    public void Deep_copies_share_nothing()
    {
        var sample = new Sample { Items = [1], Place = new Vector2(3, 4) };

        Sample copy = _serializer.DeepCopy(sample);
        sample.Items.Add(2);

        Assert.Equal([1], copy.Items);
        Assert.Equal(sample.Place, copy.Place);
    }

    [Fact]
    public void Invalid_JSON_is_logged_and_returns_null()
    {
        Assert.Null(_serializer.Deserialize<Sample>("no json"));
        Assert.StartsWith("Failed to Deserialize<Sample> from:\nno json\n\nException:\n", Assert.Single(_log.Errors));
    }

    [Theory]
    [InlineData("{'Ratio': 1, 'MapId': 12}", 1, 12)]
    [InlineData("{'Ratio': '1.5', 'MapId': '12'}", 1.5, 0)]
    [InlineData("{'Ratio': '1,5', 'MapId': '00000001-0002-0000-0300-000004000000'}", 1.5, 0)]
    [InlineData("{'Ratio': 'x', 'MapId': 4294967297}", 0, 0)]
    [InlineData("{'Ratio': [1], 'MapId': {'a': 1}}", 0, 0)]
    public void Invalid_numbers_fall_back_to_zero(string json, float ratio, int mapId)
    {
        CultureInfo culture = Thread.CurrentThread.CurrentCulture;
        Thread.CurrentThread.CurrentCulture = new("de-DE");
        try
        {
            LooseNumbers restored = _serializer.Deserialize<LooseNumbers>(json)!;

            Assert.Equal((ratio, mapId), (restored.Ratio, restored.MapId));
        }
        finally
        {
            Thread.CurrentThread.CurrentCulture = culture;
        }
    }

    [Fact]
    public void Backend_settings_include_private_members()
    {
        var settings = new JsonSerializerSettings();
        JsonSettingsFactory.SetupSerializer(settings);

        string text = JsonConvert.SerializeObject(new Secretive(4, 2), settings);

        Assert.Equal("""{"_data":4,"Shown":2}""", text);
        Assert.Equal(text, JsonConvert.SerializeObject(JsonConvert.DeserializeObject<Secretive>(text, settings), settings));
    }

    class Sample
    {
        public string? Text;
        public DateTime Time;
        public float Number;
        public DayOfWeek Day;
        public List<int> Items;
        public Vector2 Place;
    }

    class LooseNumbers
    {
        [JsonConverter(typeof(JsonConverter_FlexibleFloat))]
        public float Ratio;

        [JsonConverter(typeof(JsonConverter_SafeMapId))]
        public int MapId;
    }

    class Secretive
    {
        int _data;

        public int Shown { get; private set; }

        public event Action? Changed;

        Secretive()
        {
        }

        public Secretive(int data, int shown)
        {
            _data = data;
            Shown = shown;
            Changed?.Invoke();
        }
    }
}
