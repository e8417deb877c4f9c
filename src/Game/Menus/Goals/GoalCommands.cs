using Korvo.Stats;
using Mirevale.Gameplay.Tricks;
using Mirevale.Progression.Goals;
using Mirevale.Progression.Statistics;

namespace Mirevale.Menus.Goals;

/// <summary>Script commands for missions and achievements.</summary>
static class GoalCommands
{
    [Probe("goals.ready")]
    static int Ready => MissionManager.Instance.ReadyCount + AchievementManager.Instance.ReadyCount;   // number of rewards the player can claim

    /// <summary>Clicks the claim button in a row of the open screen. Rows are counted from 1, and 0 is the large button on the left.</summary>
    [Command("goals.claim")]
    static void Claim(int row)
    {
        List<StatTrackerDrawer> rows = Scenes.All<StatTrackerDrawer>();
        if ((row == 0 ? Scenes.First<MissionsScreen>()?.SpecialRewardButton : rows.ElementAtOrDefault(row - 1)?.ClaimRewardButton) is { IsInteractable: true } button)
            button.Click();
    }

    /// <summary>Replaces the first of today's missions with the given one, unless the player already has it.</summary>
    [Command("goals.assign")]
    static void AssignMission(string id)
    {
        MissionInfo missionInfo = Game.Config<MissionsRemoteConfig>().MissionInfos.Find(info => info.Id == id) ?? throw new PlayFailedException($"There is no mission '{id}'.");
        if (MissionManager.Missions.Exists(mission => mission.IsOfMissionInfo(missionInfo)))
            return;
        if (MissionManager.Missions is not [var firstMission, ..])
            throw new PlayFailedException("There are no missions yet. Wait a second after the game has started.");
        firstMission.Reset();
        firstMission.Init(missionInfo);
        MissionManager.Instance.OnMissionsRegenerated.Handlers?.Invoke();
    }

    /// <summary>Increases a statistic. Its ID can have two parts, e.g. "Trick_FrontFlip".</summary>
    [Command("stats.add")]
    static void AddStat(string id, int amount)
    {
        string[] names = id.Split('_', 2);
        var stat = Enum.Parse<EStat>(names[0]);
        StatManager.Instance.AddStat(stat switch
        {
            EStat.Trick => new TypedStat<TrickType>(stat, Enum.Parse<TrickType>(names[1]), amount),
            EStat.BuyProductId => new BuyProductIdStat(names[1], amount),
            _ => new BasicStat(stat, amount),
        });
    }
}
