using Korvo.Stats;
using Mirevale.Gameplay.Tricks;
using Mirevale.Progression.Goals;
using Mirevale.Progression.Statistics;

namespace Mirevale.Menus.Goals;

/// <summary>What scripts can ask of the player's goals and tell them.</summary>
static class GoalCommands
{
    /// <summary>How many rewards wait for him.</summary>
    [Probe("goals.ready")]
    static int Ready => MissionManager.Instance.ReadyCount + AchievementManager.Instance.ReadyCount;

    /// <summary>Presses the button of that row of the open screen, if it has one; for 0 the large one on the left.</summary>
    [Command("goals.claim")]
    static void Claim(int row)
    {
        List<StatTrackerDrawer> rows = Scenes.All<StatTrackerDrawer>();
        if ((row == 0 ? Scenes.First<MissionsScreen>()?.SpecialRewardButton : rows.ElementAtOrDefault(row - 1)?.ClaimRewardButton) is { IsInteractable: true } button)
            button.Click();
    }

    /// <summary>In the place of the day's first, unless the player has it already.</summary>
    [Command("goals.deal")]
    static void AddMission(string id)
    {
        MissionInfo added = Game.Config<MissionsRemoteConfig>().MissionInfos.Find(info => info.Id == id) ?? throw new PlayFailedException($"There is no mission '{id}'.");
        if (MissionManager.Missions.Exists(mission => mission.IsOfMissionInfo(added)))
            return;
        if (MissionManager.Missions is not [var first, ..])
            throw new PlayFailedException("The first missions come a moment after the start: wait 1.");
        first.Reset();
        first.Init(added);
        MissionManager.Instance.OnMissionsRegenerated.Handlers?.Invoke();
    }

    /// <summary>By the id of the counter, such as "EnemyKill" or "Trick_FrontFlip".</summary>
    [Command("goals.count")]
    static void Count(string id, int by)
    {
        string[] names = id.Split('_', 2);
        var kind = Enum.Parse<EStat>(names[0]);
        StatManager.Instance.AddStat(kind switch
        {
            EStat.Trick => new TypedStat<TrickType>(kind, Enum.Parse<TrickType>(names[1]), by),
            EStat.BuyProductId => new BuyProductIdStat(names[1], by),
            _ => new BasicStat(kind, by),
        });
    }
}
