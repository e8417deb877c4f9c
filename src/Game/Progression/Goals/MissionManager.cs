using Korvo.Stats;
using Mirevale.Data;
using Mirevale.Data.Records;
using Mirevale.DevTools;
using Mirevale.Economy;
using Mirevale.Economy.Rewards;
using Mirevale.Progression.Statistics;
using Mirevale.Services.Analytics;
using Mirevale.Services.Notifications;

namespace Mirevale.Progression.Goals;

/// <summary>Draws the goals of each day, and a chest for who reaches them all.</summary>
public class MissionManager : Component
{
    /// <summary>Between two looks at the clock.</summary>
    const float TimeCheckInterval = 5;

    public static MissionManager Instance;

    readonly EngineLogger _log = new("MissionManager");

    public readonly Signal<Action> OnMissionsRegenerated = new();

    /// <summary>Null until the game has started.</summary>
    MScheduler? _regenerationScheduler;
    MissionsRemoteConfig _missionsConfig;

    /// <summary>There are new ones that the player hasn't looked at.</summary>
    bool _showNotification;

    /// <summary>Some slots may be empty.</summary>
    public static List<Mission> Missions => Saved.Missions;

    /// <summary>The menu's button has a badge.</summary>
    public bool ShowNotification => _showNotification || !Game.Data.Gameplay.MenuClick_Missions || ReadyCount > 0;

    /// <summary>How much can be claimed now.</summary>
    public int ReadyCount => Missions.Count(static mission => mission.CanClaimReward) + (CanClaimSpecialReward ? 1 : 0);

    /// <summary>Also where there is nothing to reach.</summary>
    public bool HasCompletedAll => Missions.TrueForAll(static mission => mission.StatTracker == null || mission.HasCompleted);

    public bool CanClaimSpecialReward => HasCompletedAll && Saved is { SpecialReward: not null, HasClaimedSpecialReward: false };

    public TimeSpan TimeBeforeRegeneration => _regenerationScheduler?.TimeRemaining ?? default;

    static MissionsData Saved => Game.Data.Missions;

    public void Init()
    {
        Instance = this;
        _missionsConfig = Game.Config<MissionsRemoteConfig>();
    }

    /// <summary>Draws new ones, whether their time has come or the player wants others.</summary>
    public void RegenerateAll(bool scheduled)
    {
        using IDisposable draws = GameRandom.Isolate();
        Game.Analytics.LogEvent(scheduled ? "Mission_RegenerateAll_Scheduled" : "Mission_RegenerateAll_Ads");
        PayWhatIsLeft();
        List<string?> former = Missions.ConvertAll(static mission => mission.SnapshotStat?.Id);
        foreach (Mission mission in Missions)
            mission.Reset();
        GenerateMissions(former);
        GenerateSpecialReward();
        Schedule();
        (Saved.LastGeneratedTime, Saved.CanRegenerate) = (Clock.UtcNow, true);
        ScheduleNotification();
        OnMissionsRegenerated.Handlers?.Invoke();
    }

    public void ClaimSpecialReward() => PaySpecialReward(new() { InstantUnlock = true, LootboxOpenNow = true });

    public void OnEnterMissionsScreen() => _showNotification = false;

    /// <summary>One has been completed just now.</summary>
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

    /// <summary>Only a game that has started knows all levels, and can tell the player what he has reached.</summary>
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
            if ((_missionsConfig.MissionInfos.Find(mission.IsOfMissionInfo) ?? Packaged().Find(mission.IsOfMissionInfo)) is { } info)
                mission.Init(info);
            else
                _log.Error($"Couldn't find config for mission: {mission.SnapshotStat!.Id}");
        BeginDay();
    }

    /// <summary>The game's own: today's go on if the server has others since.</summary>
    static List<MissionInfo> Packaged() => JsonUtils.Serializer.Deserialize<MissionsRemoteConfig>(Game.RemoteConfigs.GetString("Missions")!)!.MissionInfos;

    /// <summary>At the start, and when the hour has come. Whoever played with his clock may have had today's already.</summary>
    void BeginDay()
    {
        if (GameDay.HasBegunSince(ref Saved.LastGeneratedTime, _missionsConfig.RegenerationHourUTC))
            RegenerateAll(scheduled: true);
        else
            Schedule();
        Game.DataController.OnReadyGoalsChanged.Handlers?.Invoke();
    }

    void Schedule() => _regenerationScheduler = new(TimeSpan.FromHours(_missionsConfig.RegenerationHourUTC), BeginDay, TimeCheckInterval);

    /// <param name="former">The ids of the last ones. They come again only where there are no others.</param>
    void GenerateMissions(List<string?> former)
    {
        foreach (Mission mission in Missions)
        {
            List<MissionInfo> available = _missionsConfig.MissionInfos.FindAll(static info => !Missions.Exists(mission => mission.IsOfMissionInfo(info)) && IsMissionInfoValid(info));
            if (available.Count == 0)
                return;
            List<MissionInfo> others = available.FindAll(info => !former.Contains(info.Id));
            MissionInfo drawn = MRandom.GetRandom(others.Count > 0 ? others : available);
            mission.Init(drawn);
            _showNotification = true;
            Game.Analytics.LogEventFromParameters("Mission_Generate", new StatisticsParam("Mission_Id_Dim", drawn.Id));
        }
    }

    /// <summary>Whether the player can reach it.</summary>
    static bool IsMissionInfoValid(MissionInfo info) => info.IsInReach && info.Stat switch
    {
        BuyProductIdStat purchase => StatManager.Instance.GetStat(purchase).Value == 0
            && Game.contentManager.GetProductInfo(purchase.ProductId ?? "") is { } product && EconomyManager.Inst.IsLeftToBuy(product),
        BasicStat { Type: EStat.BuyProduct, Value: var goal } => ProductsLeft() >= goal,
        BasicStat { Type: EStat.MoneySpend } => ProductsLeft() > 0,
        _ => true,
    };

    static int ProductsLeft() => EconomyManager.Inst.CountProductsThatCanBuyInShop(limitToBalance: false);

    /// <summary>With an id of its own, or the economy would take it for the last one, and pay nothing.</summary>
    void GenerateSpecialReward()
    {
        (Saved.HasClaimedSpecialReward, Saved.SpecialReward) = (false, null);
        if (_missionsConfig.SpecialRewards.Count == 0)
            return;
        Saved.SpecialReward = MRandom.GetRandom(_missionsConfig.SpecialRewards).DeepClone();
        Saved.SpecialReward.Guid = $"{Guid.NewGuid()}";
    }

    /// <summary>Nobody loses what he has reached because a new day begins. What one pays may complete another.</summary>
    void PayWhatIsLeft()
    {
        while (Missions.Find(static mission => mission.CanClaimReward) is { } mission)
            mission.ClaimReward(position: default);
        if (CanClaimSpecialReward)
            PaySpecialReward(new() { InstantUnlock = true });
    }

    static void PaySpecialReward(ClaimRewardArgs args)
    {
        Saved.HasClaimedSpecialReward = true;
        Goal.Pay(Saved.SpecialReward!, args);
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
            FireTime = Saved.LastGeneratedTime.Date.AddDays(1).AddHours(MRandom.Range(_missionsConfig.NotificationHourOfDayMin, _missionsConfig.NotificationHourOfDayMax)),
        });
    }
}
