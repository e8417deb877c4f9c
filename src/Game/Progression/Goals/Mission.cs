using Korvo.Stats;
using Mirevale.Economy.Rewards;
using Mirevale.Progression.Statistics;
using Mirevale.Services.Analytics;
using Newtonsoft.Json;

namespace Mirevale.Progression.Goals;

/// <summary>A goal of the day. It counts from the moment when it was drawn.</summary>
[JsonObject(MemberSerialization.OptIn)]
public class Mission : Goal
{
    /// <summary>The counter as it stood when the mission was drawn.</summary>
    [JsonProperty]
    public Stat? SnapshotStat;

    public MissionInfo? MissionInfo { get; private set; }

    public override Reward? Reward => MissionInfo?.Reward;

    public override Sprite? GetIcon() => StatTracker?.GetIcon();

    /// <summary>Goes on from the saved snapshot, if there is one.</summary>
    public void Init(MissionInfo info)
    {
        MissionInfo = info;
        StatTracker = new();
        if (SnapshotStat != null)
            StatTracker.SetSnapshot(SnapshotStat);
        StatTracker.Init(info.Stat);
        SnapshotStat = StatTracker.GetSnapshot();
        StatTracker.OnProgressChange += OnProgressChange;
        OnProgressChange();   // what the start has paid may have completed it
    }

    /// <summary>Leaves nothing of it.</summary>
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
        Pay(Reward!, args);
        Game.Analytics.LogEventFromParameters("Mission_Reward_Claim", new StatisticsParam("Mission_Id_Dim", MissionInfo!.Id));
    }

    protected override void OnCompleted() => MissionManager.Instance.OnMissionProgress(this);
}
