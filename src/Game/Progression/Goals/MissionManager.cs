using Korvo.Stats;
using Mirevale.Data;
using Mirevale.Data.Records;
using Mirevale.Economy;
using Mirevale.Economy.Rewards;
using Mirevale.Progression.Statistics;
using Mirevale.Services.Analytics;
using Mirevale.Services.Notifications;

namespace Mirevale.Progression.Goals;

/// <summary>Chooses the player's daily missions and a special reward for completing them all.</summary>
public class MissionManager : Component
{
    const float TimeCheckInterval = 5;   // seconds

    public static MissionManager Instance;

    readonly EngineLogger _log = new("MissionManager");

    public readonly Signal<Action> OnMissionsRegenerated = new();

    MScheduler? _regenerationScheduler;   // null until the game is initialised
    MissionsRemoteConfig _missionsConfig;
    bool _showNotification;   // whether there are missions the player hasn't seen yet

    /// <summary>The player's missions. Some slots may be empty.</summary>
    public static List<Mission> Missions => SavedData.Missions;

    /// <summary>Whether to show a badge on the menu button.</summary>
    public bool ShowNotification => _showNotification || !Game.Data.Gameplay.MenuClick_Missions || ReadyCount > 0;

    /// <summary>The number of rewards the player can claim.</summary>
    public int ReadyCount => Missions.Count(static mission => mission.CanClaimReward) + (CanClaimSpecialReward ? 1 : 0);

    /// <summary>Whether all missions are complete. Ignores empty slots.</summary>
    public bool HasCompletedAll => Missions.TrueForAll(static mission => mission.StatTracker == null || mission.HasCompleted);

    public bool CanClaimSpecialReward => HasCompletedAll && SavedData is { SpecialReward: not null, HasClaimedSpecialReward: false };

    public TimeSpan TimeBeforeRegeneration => _regenerationScheduler?.TimeRemaining ?? default;

    static MissionsData SavedData => Game.Data.Missions;

    public void Init()
    {
        Instance = this;
        _missionsConfig = Game.Config<MissionsRemoteConfig>();
    }

    /// <summary>Replaces all missions, either because a new day has begun or because the player wants different ones.</summary>
    public void RegenerateAll(bool scheduled)
    {
        using IDisposable isolatedRandom = GameRandom.Isolate();
        Game.Analytics.LogEvent(scheduled ? "Mission_RegenerateAll_Scheduled" : "Mission_RegenerateAll_Ads");
        PayOutUnclaimedRewards();
        List<string?> previousIds = Missions.ConvertAll(static mission => mission.SnapshotStat?.Id);
        foreach (Mission mission in Missions)
            mission.Reset();
        GenerateMissions(previousIds);
        GenerateSpecialReward();
        Schedule();
        (SavedData.LastGeneratedTime, SavedData.CanRegenerate) = (Clock.UtcNow, true);
        ScheduleNotification();
        OnMissionsRegenerated.Handlers?.Invoke();
    }

    public void ClaimSpecialReward() => PayOutSpecialReward(new() { InstantUnlock = true, LootboxOpenNow = true });

    public void OnEnterMissionsScreen() => _showNotification = false;

    /// <summary>Announces a mission the player has just completed.</summary>
    public void OnMissionProgress(Mission mission)
    {
        mission.ShowCard(StatTrackerDrawerType.Mission);
        StatManager.Instance.AddStat(EStat.MissionComplete, 1);
        Game.Analytics.LogEventFromParameters("Mission_Complete", new StatisticsParam("Mission_Id_Dim", mission.MissionInfo!.Id));
    }

    [ConsoleAction(0)]
    public static void RegenerateMission() => Instance.RegenerateAll(scheduled: false);

    [Command("goals.config")]
    public static void RemoteConfigToJSON() => EngineLog.Info(JsonUtils.Serializer.Serialize(Instance._missionsConfig));

    /// <summary>Loads the missions once the game is initialised. Before that, the levels aren't available and nothing can be announced.</summary>
    protected override void OnFrame()
    {
        if (!Game.IsInitialized)
            return;
        if (_regenerationScheduler == null)
            Load();
        else
            _regenerationScheduler.Tick();
    }

    void Load()
    {
        while (Missions.Count < _missionsConfig.MissionCount)
            Missions.Add(new());
        Missions.RemoveRange(_missionsConfig.MissionCount, Missions.Count - _missionsConfig.MissionCount);
        foreach (Mission mission in Missions.Where(static mission => mission.SnapshotStat != null))
            if ((_missionsConfig.MissionInfos.Find(mission.IsOfMissionInfo) ?? GetBuiltInMissions().Find(mission.IsOfMissionInfo)) is { } info)
                mission.Init(info);
            else
                _log.Error($"Couldn't find config for mission: {mission.SnapshotStat!.Id}");
        RegenerateIfDue();
    }

    /// <summary>Returns the missions that ship with the game. Needed to continue a mission the server no longer lists.</summary>
    static List<MissionInfo> GetBuiltInMissions() => JsonUtils.Serializer.Deserialize<MissionsRemoteConfig>(Game.RemoteConfigs.GetString("Missions")!)!.MissionInfos;

    /// <summary>Chooses new missions if a new day has begun. Called at startup and at the daily reset.</summary>
    void RegenerateIfDue()
    {
        if (GameDay.HasBegunSince(ref SavedData.LastGeneratedTime, _missionsConfig.RegenerationHourUTC))
            RegenerateAll(scheduled: true);
        else
            Schedule();
        Game.DataController.OnReadyGoalsChanged.Handlers?.Invoke();
    }

    void Schedule() => _regenerationScheduler = new(TimeSpan.FromHours(_missionsConfig.RegenerationHourUTC), RegenerateIfDue, TimeCheckInterval);

    /// <param name="previousIds">The IDs of the previous missions. They are only repeated if there are no other missions.</param>
    void GenerateMissions(List<string?> previousIds)
    {
        foreach (Mission mission in Missions)
        {
            List<MissionInfo> available = _missionsConfig.MissionInfos.FindAll(static info => !Missions.Exists(mission => mission.IsOfMissionInfo(info)) && IsMissionInfoValid(info));
            if (available.Count == 0)
                return;
            List<MissionInfo> newMissions = available.FindAll(info => !previousIds.Contains(info.Id));
            MissionInfo drawn = MRandom.GetRandom(newMissions.Count > 0 ? newMissions : available);
            mission.Init(drawn);
            _showNotification = true;
            Game.Analytics.LogEventFromParameters("Mission_Generate", new StatisticsParam("Mission_Id_Dim", drawn.Id));
        }
    }

    /// <summary>Returns whether the player can currently complete the mission.</summary>
    static bool IsMissionInfoValid(MissionInfo info) => info.IsReachable && info.Stat switch
    {
        BuyProductIdStat purchase => StatManager.Instance.GetStat(purchase).Value == 0
            && Game.contentManager.GetProductInfo(purchase.ProductId ?? "") is { } product && EconomyManager.Inst.CanStillBuy(product),
        BasicStat { Type: EStat.BuyProduct, Value: var goal } => CountProductsLeftToBuy() >= goal,
        BasicStat { Type: EStat.MoneySpend } => CountProductsLeftToBuy() > 0,
        _ => true,
    };

    static int CountProductsLeftToBuy() => EconomyManager.Inst.CountProductsThatCanBuyInShop(limitToBalance: false);

    /// <summary>Chooses the reward for completing all missions. It needs a new GUID, because each GUID can only be claimed once.</summary>
    void GenerateSpecialReward()
    {
        (SavedData.HasClaimedSpecialReward, SavedData.SpecialReward) = (false, null);
        if (_missionsConfig.SpecialRewards.Count == 0)
            return;
        SavedData.SpecialReward = MRandom.GetRandom(_missionsConfig.SpecialRewards).DeepClone();
        SavedData.SpecialReward.Guid = $"{Guid.NewGuid()}";
    }

    /// <summary>Grants all unclaimed rewards before the missions are replaced. Repeats the search because one reward may complete another mission.</summary>
    void PayOutUnclaimedRewards()
    {
        while (Missions.Find(static mission => mission.CanClaimReward) is { } mission)
            mission.ClaimReward(position: default);
        if (CanClaimSpecialReward)
            PayOutSpecialReward(new() { InstantUnlock = true });
    }

    static void PayOutSpecialReward(ClaimRewardArgs args)
    {
        SavedData.HasClaimedSpecialReward = true;
        Goal.PayOutReward(SavedData.SpecialReward!, args);
        Game.Analytics.LogEvent("Mission_SpecialReward_Claim");
    }

    void ScheduleNotification()
    {
        Game.Inst.NotificationManager.Reschedule(new()
        {
            Title = MFormat.Localize("notification.MissionsRefresh.Title"),
            Text = MFormat.Localize("notification.MissionsRefresh"),
            Icon = _missionsConfig.NotificationIcon,
            Tag = NotificationTags.MissionRefresh,
            FireTime = SavedData.LastGeneratedTime.Date.AddDays(1).AddHours(MRandom.Range(_missionsConfig.NotificationHourOfDayMin, _missionsConfig.NotificationHourOfDayMax)),
        });
    }
}
