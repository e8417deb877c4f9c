using Mirevale.Data;
using Mirevale.Data.Records;
using Mirevale.Progression.Campaign;
using Mirevale.Progression.Campaign.Nodes;
using Newtonsoft.Json.Linq;

namespace Mirevale.Tests.Data.Records;

public class SaveDataTests
{
    [Fact]
    public void The_current_version_is_saved_first()
    {
        var meta = new MetaData();
        JsonUtils.Serializer.Populate("""{ "Version": 7, "PlayerId": 3 }""", meta);

        JObject json = JObject.Parse(JsonUtils.Serializer.Serialize(meta));

        Assert.Equal(("Version", 1), (json.Properties().First().Name, (int)json["Version"]!));
        Assert.Equal(3, (int)json["PlayerId"]!);
        Assert.False(json.ContainsKey("LastCloudSaveTime"));
    }

    [Fact]
    public void Choosing_a_save_does_not_affect_other_servers()
    {
        MetaData chosen = new(), other = new();
        chosen.Mark("");
        other.Mark("");
        chosen.Supersede(other);
        bool wasDescendant = chosen.IsDescendantOf(other);
        chosen.LeaveServer();
        Assert.Equal((true, false), (wasDescendant, chosen.IsDescendantOf(other)));
    }

    [Fact]
    public void Missing_values_keep_their_defaults()
    {
        var gameplay = new GameplayData();
        JsonUtils.Serializer.Populate("""{ "Levels": [{ "Id": "Harbor", "State": "Unlocked" }], "Campaigns": null }""", gameplay);

        LevelData level = Assert.Single(gameplay.Levels);
        Assert.Equal((MapLockState.Unlocked, -1), (level.State, level.BestTime));
        Assert.Empty(level.MapItems);
        Assert.Empty(level.Props);
        Assert.Empty(gameplay.Campaigns);
    }

    [Fact]
    public void Loaded_campaign_runs_have_at_most_three_hearts()
    {
        var run = new CampaignRunData { Nodes = [new() { Id = "start", State = new(CampaignNodeState.Completed) }] };
        run.ResourcesContainer.Put(new Currency(CurrencyType.Heart, 9));

        CampaignRunData loaded = JsonUtils.Serializer.DeepCopy(run);
        loaded.ResourcesContainer.Put(new Currency(CurrencyType.Heart, 1));

        Assert.Equal(3, Assert.Single(loaded.ResourcesContainer.GetAll()).Amount);
        Assert.Equal(CampaignNodeState.Completed, Assert.Single(loaded.Nodes).State.Value);
    }
}
