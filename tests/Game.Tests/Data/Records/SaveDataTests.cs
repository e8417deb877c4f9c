using Mirevale.Data;
using Mirevale.Data.Records;
using Mirevale.Progression.Campaign;
using Mirevale.Progression.Campaign.Nodes;
using Newtonsoft.Json.Linq;

namespace Mirevale.Tests.Data.Records;

public class SaveDataTests
{
    [Fact]
    public void A_record_tells_its_own_version_first()
    {
        var meta = new MetaData();
        JsonUtils.Serializer.Populate("""{ "Version": 7, "PlayerId": 3 }""", meta);

        JObject json = JObject.Parse(JsonUtils.Serializer.Serialize(meta));

        Assert.Equal(("Version", 1), (json.Properties().First().Name, (int)json["Version"]!));
        Assert.Equal(3, (int)json["PlayerId"]!);
        Assert.False(json.ContainsKey("LastCloudSaveTime"));
    }

    [Fact]
    public void What_a_player_has_chosen_on_one_server_takes_nothing_from_him_on_another()
    {
        MetaData chosen = new(), other = new();
        chosen.Mark("");
        other.Mark("");
        chosen.Outlive(other);
        bool here = chosen.IsDescendantOf(other);
        chosen.LeaveServer();
        Assert.Equal((true, false), (here, chosen.IsDescendantOf(other)));
    }

    [Fact]
    public void What_a_file_lacks_keeps_its_default()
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
    public void A_run_that_was_loaded_holds_three_hearts_at_most()
    {
        var run = new CampaignRunData { Nodes = [new() { Id = "start", State = new(CampaignNodeState.Completed) }] };
        run.ResourcesContainer.Put(new Currency(CurrencyType.Heart, 9));

        CampaignRunData loaded = JsonUtils.Serializer.DeepCopy(run);
        loaded.ResourcesContainer.Put(new Currency(CurrencyType.Heart, 1));

        Assert.Equal(3, Assert.Single(loaded.ResourcesContainer.GetAll()).Amount);
        Assert.Equal(CampaignNodeState.Completed, Assert.Single(loaded.Nodes).State.Value);
    }
}
