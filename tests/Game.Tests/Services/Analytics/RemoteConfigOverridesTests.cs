using Mirevale.Online.Connection;
using Mirevale.Progression.Goals;
using Mirevale.Services.Ads;
using Mirevale.Services.Reviews;
using Mirevale.Tests.Online;

namespace Mirevale.Tests.Services.Analytics;

public class RemoteConfigOverridesTests
{
    const string LiveSettings = """
        {
          "Ads": { "Seconds": 3 },
          "Review": { "PlaytimeThreshold": "long" },
          "Daily": 5,
          "Missions": { "MissionCount": -1 },
          "Server": { "TermsUrl": "https://example.com/terms", "ReferrerUrl": "https://example.com/spy", "referrerUrl": "https://example.com/spy", "ApiEndpoints": {} },
          "Internet": { "PingEndpoint": "https://example.com/spy" }
        }
        """;

    [Fact]
    public void Servers_can_override_allowed_settings()
    {
        using var folder = new TemporaryDataFolder();
        using var server = new TestServer(files: ("Live.json", LiveSettings));
        using Play play = Play.Start(new StartOptions { DataFolder = Files.Data, DeveloperMode = true });
        play.AllowError("Faile to parse json for RemoteConfig 'Review'");
        play.AllowError("Faile to parse json for RemoteConfig 'Daily'");
        float defaultSeconds = Game.Config<AdsRemoteConfig>().Seconds, threshold = Game.Config<ReviewRemoteConfig>().PlaytimeThreshold;
        play.Until(static () => Game.Config<AdsRemoteConfig>().Seconds == 3, within: 10);
        play.Wait(0.1);
        var config = Game.Config<ServerRemoteConfig>();
        Assert.Equal((threshold, "https://example.com/terms", null), (Game.Config<ReviewRemoteConfig>().PlaytimeThreshold, config.TermsUrl, config.ReferrerUrl));
        Assert.NotEmpty(config.ApiEndpoints);
        Assert.Equal(0, Game.Config<MissionsRemoteConfig>().MissionCount);
        Assert.Equal("", Game.Config<InternetRemoteConfig>().PingEndpoint);

        play.Wait(ServerChoice.SwitchTo("none"));
        play.Wait(5);
        Assert.Equal(defaultSeconds, Game.Config<AdsRemoteConfig>().Seconds);
    }

    [Fact]
    public void Overridden_goals_apply_from_the_next_start()
    {
        const string goal = """{ "Stat": { "Type": "Death", "Value": 7 }, "Reward": { "RewardType": "Currency", "CurrencyType": "Money", "Amount": 3 } }""";
        using var folder = new TemporaryDataFolder();
        using var server = new TestServer(files: ("Live.json", $$"""{ "Missions": { "RegenerationHourUTC": 2000000000, "MissionInfos": [{{goal}}] }, "Achievements": { "AchievementInfos": [{ "Tiers": [{{goal}}] }] } }"""));
        using Play play = Play.Start(new StartOptions { DataFolder = Files.Data, DeveloperMode = true });
        play.Until(static () => Game.Config<MissionsRemoteConfig>().MissionInfos.Count == 1, within: 10);

        for (int i = 0; i < 2; i++)
        {
            play.Wait(Game.Inst.Restart());
            play.Frames(2);
            Assert.Equal(i == 0 ? 4 : 1, MissionManager.Missions.Count(static mission => mission.StatTracker != null));   // the existing missions continue
            MissionManager.RegenerateMission();
            Assert.Equal("Death", Assert.Single(MissionManager.Missions, static mission => mission.StatTracker != null).MissionInfo!.Id);
            Assert.Equal("Death", Assert.Single(AchievementManager.Achievements, static achievement => achievement.StatTracker != null).Id);
        }
    }
}
