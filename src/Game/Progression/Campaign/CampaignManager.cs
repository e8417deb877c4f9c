using System.Diagnostics.CodeAnalysis;
using Mirevale.Gameplay;
using Mirevale.Gameplay.Cameras.Slowmotion;
using Mirevale.Progression.Campaign.Nodes;
using Mirevale.Progression.Levels;
using Mirevale.Progression.Lootboxes;

namespace Mirevale.Progression.Campaign;

/// <summary>Starts and ends campaign runs. Shows the campaign's map on top of the menu or a level that has just ended.</summary>
public partial class CampaignManager : Component
{
    const string ViewScene = "CampaignView";

    public static CampaignManager inst;

    readonly EngineLogger _log = new("CampaignManager");
    ICampaignMap? _map;

    public static List<CampaignInfo> Campaigns => Game.contentManager.CampaignInfos;

    public bool MapIsShown => _map.Exists() && _map.IsShown;

    public void Init()
    {
        inst = this;
        Campaigns.ForEach(static campaign => campaign.Init());
        Game.OnBeforeSceneLoading += HideMapBeforeSceneLoad;
    }

    public void Tick()
    {
        if (_map.Exists())
            _map.Tick();
    }

    public CampaignInfo? GetCampaignInfo(string? id) => Campaigns.Find(campaign => campaign.Id == id);

    /// <summary>Returns the player's progress in a campaign, creating a record on first use.</summary>
    public CampaignData GetCampaignData(string id)
    {
        List<CampaignData> records = Game.Data.Gameplay.Campaigns;
        if (records.Find(record => record.Id == id) is { } existing)
            return existing;
        var data = new CampaignData { Id = id };
        data.AdvancePlayPoints();
        records.Add(data);
        return data;
    }

    /// <summary>Opens the campaign's map, starting a run if there isn't one. Then shows any progress made since the map was last open.</summary>
    public async Task ShowCampaign(string id)
    {
        (CampaignInfo info, CampaignData data) = (GetCampaignInfo(id)!, GetCampaignData(id));
        bool isNew = data.RunsConunt == 0;
        if (data.CurrentRun == null)
            StartRun(info, data);
        else if (!data.Completed)
            data.CurrentRun.EnsureNextStep(info);
        await ShowMapView(data, isNew);
        if (IsLost(data))
            EventManager.instance.TriggerEvent(new CampaignEndEvent(IsWon: false));
        else
            CompleteCurrentStep();
    }

    /// <summary>Opens the map of the campaign the current level belongs to.</summary>
    public Task ShowCurrentCampaign()
    {
        if (FindCampaignByScene(Game.CurrentSceneName, out CampaignInfo? campaign, out _))
            return ShowCampaign(campaign.Id);
        _log.Error($"Can't find CampaignInfo from current scene '{Game.CurrentSceneName}'!");
        return Task.CompletedTask;
    }

    /// <summary>Loads the map while a level is loading, so the map can open immediately when the level ends.</summary>
    public async Task PrepareMap()
    {
        if (_map.Exists())
            return;
        await Scenes.Load(ViewScene);
        _map = Scenes.First<ICampaignMap>(includeInactive: true)!;
        _map.Setup(this);
    }

    /// <summary>Closes the map and returns to the menu.</summary>
    public void HideMapView()
    {
        _map!.Close();
        if (Game.IsMenu)
            LootboxManager.inst.OpenGivenLootboxes().Forget();   // opens any lootboxes the player has won in the campaign
        else
            GameSystem.inst.GotoMenu().Forget();
    }

    public static CampaignMilestoneData GetMilestoneData() => new() { CurrentStars = LevelManager.Inst.TotalStars, TargetStars = Campaigns[0].StarsToAccess, Info = Campaigns[0] };

    /// <summary>Finds the campaign and the step a scene belongs to.</summary>
    public bool FindCampaignByScene(string sceneName, [NotNullWhen(true)] out CampaignInfo? campaign, [NotNullWhen(true)] out CampaignNodeInfo? node)
    {
        node = Campaigns.SelectMany(static campaign => campaign.Nodes).FirstOrDefault(node => node.SceneName == sceneName);
        campaign = node?.Campaign;
        return node != null;
    }

    /// <summary>Closes the map if another scene loads, e.g. when the player follows a link to a friend's map.</summary>
    void HideMapBeforeSceneLoad()
    {
        if (MapIsShown)
            _map!.Close();
    }

    async Task ShowMapView(CampaignData campaign, bool isNew)
    {
        await PrepareMap();
        if (!Game.IsMenu)
            DeactivateLevel();
        _map!.Show(campaign, isNew);
    }

    /// <summary>Silences and hides a level that has ended. It stays loaded behind the map until the next scene.</summary>
    static void DeactivateLevel()
    {
        Game.Inst.VideoReplayManager.StopRecording();
        SlowmotionManager.InstanceIfExist?.EndSlowmotion();
        OverlayUI.inst.EnableActionStrips(false);
        OverlayUI.inst.EnableFullblack(false);
        foreach (SceneObject root in Scenes.Active.Roots)
            root.Active = false;
    }

    static void StartRun(CampaignInfo info, CampaignData data)
    {
        data.RunsConunt++;
        data.CurrentRun = new() { Revives = Game.Config<CampaignBalanceRemoteConfig>().Revives, PlayPoints = data.PlaypointsCap };
        data.CurrentRun.PutStartData();
        PreunlockCampaign(CampaignUnlockStrategy.FirstNode, info, data);
    }
}
