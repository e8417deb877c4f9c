using Mirevale.Data;
using Mirevale.Progression.Campaign;
using Newtonsoft.Json.Linq;

namespace Mirevale.Tests.Core.Configuration;

public sealed class RemoteConfigTests : IDisposable
{
    readonly RemoteConfigFromResources _provider = new("RemoteConfigs", JsonUtils.Serializer);
    readonly EngineLogRecorder _log = new();

    public void Dispose() => _log.Dispose();

    class SampleRemoteConfig
    {
        public int Points = 3;
        public int Revives = 9;
        public List<int> Entries = [7];
        public Corner Place = new() { X = 5 };
    }

    class Corner
    {
        public int X;
        public int Y;
    }

    [Theory]
    [InlineData("{}", "{}", "3 9 [7] 5/0")]
    [InlineData("{'Points': 4}", "{'Revives': 2}", "4 2 [7] 5/0")]
    [InlineData("{'Entries': [1, 2, 3]}", "{'Entries': [4]}", "3 9 [4] 5/0")]
    [InlineData("{'Entries': [1]}", "{'Entries': []}", "3 9 [] 5/0")]
    [InlineData("{'Place': {'X': 1, 'Y': 2}}", "{'Place': {'Y': 3}}", "3 9 [7] 1/3")]
    [InlineData("{'Place': {'X': 1, 'Y': 2}, 'Points': 4}", "{'Place': null, 'Points': null}", "3 9 [7] 5/0")]
    public void Later_values_override_earlier_ones_and_defaults(string earlier, string later, string expected)
    {
        _provider.Merge("Sample", JObject.Parse(earlier));
        _provider.Merge("Sample", JObject.Parse(later));

        SampleRemoteConfig config = _provider.Get<SampleRemoteConfig>();

        Assert.Equal(expected, $"{config.Points} {config.Revives} [{string.Join(", ", config.Entries)}] {config.Place.X}/{config.Place.Y}");
    }

    [Fact]
    public void Merging_does_not_change_the_packaged_text_or_existing_objects()
    {
        const string packaged = """{ "PlayPointsOnReset": 4 }""";
        using var content = new ContentFolder { ["RemoteConfigs/CampaignBalance"] = packaged };
        Loop.Begin();
        int changes = 0;
        _provider.OnConfigsChanged += () => changes++;
        var before = _provider.Get<CampaignBalanceRemoteConfig>();
        Assert.Same(before, _provider.Get<CampaignBalanceRemoteConfig>());

        _provider.Merge("CampaignBalance", JObject.Parse("{'Revives': 2}"));
        var after = _provider.Get<CampaignBalanceRemoteConfig>();

        Assert.Equal((4, 2, TimeSpan.FromHours(12)), (after.PlayPointsOnReset, after.Revives, after.PlayPointsResetTimer));
        Assert.Equal((9999, 1), (before.Revives, changes));
        Assert.Equal(packaged, _provider.GetString("CampaignBalance"));
    }

    [Fact]
    public void Missing_configurations_are_logged_and_use_the_defaults()
    {
        Assert.NotSame(_provider.Get<SampleRemoteConfig>(), _provider.Get<SampleRemoteConfig>());
        Assert.Equal("", _provider.GetString("Other"));

        string missing = "[RemoteConfigFromResources] No Json or Text source for value with key 'Sample'! Falling back to new()";
        Assert.Equal([missing, missing, "[RemoteConfigFromResources] Can't get value with key 'Other'!"], _log.Errors);
    }
}
