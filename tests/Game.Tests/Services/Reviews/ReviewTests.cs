using Korvo.Stats;
using Mirevale.Progression.Statistics;
using Mirevale.Services.Reviews;
using Newtonsoft.Json.Linq;

namespace Mirevale.Tests.Services.Reviews;

public class ReviewTests
{
    [Fact]
    public void Players_are_asked_once_after_enough_playtime()
    {
        using var folder = new TemporaryDataFolder();
        using Play play = Play.Start(new StartOptions { DataFolder = Files.Data, DeveloperMode = true });
        Game.RemoteConfigs.Merge("Review", JObject.Parse("""{ "PlaytimeThreshold": 300, "ActiveTriggers": ["Test"] }"""));
        StatManager.Instance.AddStat(EStat.PlaytimeSeconds, 200);
        Assert.False(Ask(ReviewTriggerType.Test));
        StatManager.Instance.AddStat(EStat.PlaytimeSeconds, 200);
        Assert.Equal((false, true, false), (Ask(ReviewTriggerType.LevelComplete), Ask(ReviewTriggerType.Test), Ask(ReviewTriggerType.Test)));

        bool Ask(ReviewTriggerType trigger) => play.WaitForResult(Game.Inst.reviewSystem.SendReviewEvent(trigger, showDelay: 0));
    }
}
