using System.Diagnostics.CodeAnalysis;
using Mirevale.Gameplay;
using Mirevale.Gameplay.Cameras.Slowmotion;
using Mirevale.Progression.Campaign.Nodes;
using Mirevale.Progression.Levels;
using Mirevale.Progression.Lootboxes;

namespace Mirevale.Progression.Campaign;

/// <summary>Begins and ends the runs through campaigns, and brings their map over the menu or over the level that has just ended.</summary>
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

    /// <summary>Made when it is first asked for.</summary>
    public CampaignData GetCampaignData(string id)
    {
        List<CampaignData> records = Game.Data.Gameplay.Campaigns;
        if (records.Find(record => record.Id == id) is { } known)
            return known;
        var data = new CampaignData { Id = id };
        data.AdvancePlayPoints();
        records.Add(data);
        return data;
    }

    /// <summary>Ends when its map is seen. What was won or lost for good since then is caught up on.</summary>
    public async Task ShowCampaign(string id)
    {
        (CampaignInfo info, CampaignData data) = (GetCampaignInfo(id)!, GetCampaignData(id));
        bool isNew = data.RunsConunt == 0;
        if (data.CurrentRun == null)
            StartRun(info, data);
        else if (!data.Completed)
            data.CurrentRun.FindWayOn(info);
        await ShowMapView(data, isNew);
        if (IsLost(data))
            EventManager.instance.TriggerEvent(new CampaignEndEvent(IsWon: false));
        else
            CompleteCurrentStep();
    }

    /// <summary>That of the running level.</summary>
    public Task ShowCurrentCampaign()
    {
        if (FindCampaignByScene(Game.CurrentSceneName, out CampaignInfo? campaign, out _))
            return ShowCampaign(campaign.Id);
        _log.Error($"Can't find CampaignInfo from current scene '{Game.CurrentSceneName}'!");
        return Task.CompletedTask;
    }

    /// <summary>While a level loads: its map is to follow its end without a break.</summary>
    public async Task PrepareMap()
    {
        if (_map.Exists())
            return;
        await Scenes.Load(ViewScene);
        _map = Scenes.First<ICampaignMap>(includeInactive: true)!;
        _map.Setup(this);
    }

    /// <summary>Back to where the map was opened from.</summary>
    public void HideMapView()
    {
        _map!.Leave();
        if (Game.IsMenu)
            LootboxManager.inst.OpenGivenLootboxes().Forget();   // those that came meanwhile
        else
            GameSystem.inst.GotoMenu().Forget();
    }

    public static CampaignMilestoneData GetMilestoneData() => new() { CurrentStars = LevelManager.Inst.TotalStars, TargetStars = Campaigns[0].StarsToAccess, Info = Campaigns[0] };

    /// <summary>The step of a campaign that is played in this scene.</summary>
    public bool FindCampaignByScene(string sceneName, [NotNullWhen(true)] out CampaignInfo? campaign, [NotNullWhen(true)] out CampaignNodeInfo? node)
    {
        node = Campaigns.SelectMany(static campaign => campaign.Nodes).FirstOrDefault(node => node.SceneName == sceneName);
        campaign = node?.Campaign;
        return node != null;
    }

    /// <summary>Whoever follows a friend's link from the map plays something else.</summary>
    void HideMapBeforeSceneLoad()
    {
        if (MapIsShown)
            _map!.Leave();
    }

    async Task ShowMapView(CampaignData campaign, bool isNew)
    {
        await PrepareMap();
        if (!Game.IsMenu)
            DeactivateLevel();
        _map!.Show(campaign, isNew);
    }

    /// <summary>The level that has ended stays below the map until another scene comes. Neither a sound nor a key of it reaches the player any more, and the map isn't part of its last seconds.</summary>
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
