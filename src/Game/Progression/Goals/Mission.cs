using Korvo.Stats;
using Mirevale.Services;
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
        OnProgressChange();
    }

    /// <summary>Leaves nothing of it.</summary>
    public void Reset()
    {
        StatTracker?.Deactivate();
        (StatTracker, MissionInfo, SnapshotStat) = (null, null, null);
        HasClaimedReward = WasCompleted = false;
    }

    public bool IsOfMissionInfo(MissionInfo info) => SnapshotStat?.Id == info.Id;

    /// <param name="position">Of the button on the screen.</param>
    public void ClaimReward(Vector2 position)
    {
        if (!CanClaimReward)
            return;
        HasClaimedReward = true;
        Pay(MissionInfo!.Reward, new() { ScreenPosition = position, InstantUnlock = true });
        Game.Analytics.LogEventFromParameters("Mission_Reward_Claim", new StatisticsParam("Mission_Id_Dim", MissionInfo.Id));
    }

    protected override void Announce() => MissionManager.Instance.OnMissionProgress(this);
}
