using Korvo.Stats;
using Mirevale.Economy.Rewards;
using Mirevale.Progression.Statistics;
using Mirevale.Services.Analytics;
using Newtonsoft.Json;

namespace Mirevale.Progression.Goals;

/// <summary>A daily goal. Only counts what the player does after receiving the mission.</summary>
[JsonObject(MemberSerialization.OptIn)]
public class Mission : Goal
{
    [JsonProperty]
    public Stat? SnapshotStat;   // the statistic's value when the mission started

    public MissionInfo? MissionInfo { get; private set; }

    public override Reward? Reward => MissionInfo?.Reward;

    public override Sprite? GetIcon() => StatTracker?.GetIcon();

    /// <summary>Starts the mission, or continues from the saved snapshot if there is one.</summary>
    public void Init(MissionInfo info)
    {
        MissionInfo = info;
        StatTracker = new();
        if (SnapshotStat != null)
            StatTracker.SetSnapshot(SnapshotStat);
        StatTracker.Init(info.Stat);
        SnapshotStat = StatTracker.GetSnapshot();
        StatTracker.OnProgressChange += OnProgressChange;
        OnProgressChange();   // rewards granted at startup may already have completed the mission
    }

    /// <summary>Clears the mission so its slot can be used for another mission.</summary>
    public void Reset()
    {
        StatTracker?.Deactivate();
        (StatTracker, MissionInfo, SnapshotStat) = (null, null, null);
        HasClaimedReward = WasCompleted = false;
    }

    public bool IsOfMissionInfo(MissionInfo info) => SnapshotStat?.Id == info.Id;

    protected override void Claim(ClaimRewardArgs args)
    {
        HasClaimedReward = true;
        PayOutReward(Reward!, args);
        Game.Analytics.LogEventFromParameters("Mission_Reward_Claim", new StatisticsParam("Mission_Id_Dim", MissionInfo!.Id));
    }

    protected override void OnCompleted() => MissionManager.Instance.OnMissionProgress(this);
}
