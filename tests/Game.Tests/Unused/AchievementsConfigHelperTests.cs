using Mirevale.Data;
using Mirevale.Progression.Goals;
using Mirevale.Unused;

namespace Mirevale.Tests.Unused;

public class AchievementsConfigHelperTests
{
    [Fact]
    public void Logged_achievements_can_be_loaded_again()
    {
        using var log = new EngineLogRecorder();
        var helper = new AchievementsConfigHelper { Config = new RemoteConfigFromResources("RemoteConfigs", JsonUtils.Serializer).Get<AchievementsRemoteConfig>() };
        helper.LogJSON();
        string written = Assert.Single(log.Infos);
        var read = JsonUtils.Serializer.Deserialize<AchievementsRemoteConfig>(written)!;
        Assert.Equal(helper.Config.AchievementInfos.Select(static info => (info.Id, info.Tiers.Count)), read.AchievementInfos.Select(static info => (info.Id, info.Tiers.Count)));
        Assert.Equal(written, JsonUtils.Serializer.Serialize(read));
    }
}
