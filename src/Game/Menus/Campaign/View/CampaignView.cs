using Mirevale.Menus.Campaign.Nodes;
using Mirevale.Menus.Main;
using Mirevale.Progression.Campaign;
using Mirevale.Progression.Campaign.Nodes;
using Mirevale.Services.Ads;

namespace Mirevale.Menus.Campaign.View;

/// <summary>Shows a campaign's map on top of the menu or the level that has just ended.</summary>
public class CampaignView : Component, ICampaignMap
{
    const float Height = 500;   // metres above everything else in the scene
    const float LookAhead = 0.12f;   // how far the camera looks beyond the next node, as a fraction of the view width
    const double SlowTickInterval = 0.2;   // seconds, real time
    static readonly TimeSpan DevResetTime = TimeSpan.FromSeconds(10);   // how long developers wait for new play points

    public SceneObject Root;   // the map, its signs and the camera
    public CampaignMapCamera Camera;
    public CampaignUI UI;
    public CampaignWorldUI WorldUI;

    /// <summary>The map's music. Gains a tense layer when the player is down to one heart or about to play the last level.</summary>
    public ScreenMusic Music;

    readonly EngineLogger _log = new("CampaignView");
    CampaignMap? _map;
    bool _isInitialized;
    double _slowTickTimer;
    Vector2 _lastWindowSize;   // the window size when the camera last moved to the next node

    public bool IsShown => Root.ActiveInScene;

    public CampaignManager Manager { get; private set; }

    public CampaignData? CampaignData { get; private set; }

    public CampaignInfo CampaignInfo => Manager.GetCampaignInfo(CampaignData!.Id)!;

    static CampaignBalanceRemoteConfig Balance => Game.Config<CampaignBalanceRemoteConfig>();

    public void Setup(CampaignManager manager)
    {
        Manager = manager;
        this.Listen<CampaignEndEvent>(OnCampaignEnded);
    }

    public void Show(CampaignData data, bool isNew)
    {
        bool isDifferent = data != CampaignData;
        if (isDifferent)
        {
            if (CampaignData != null)
                DisposeCampaign();
            CampaignData = data;
            if (!_isInitialized)
                Init();
            LoadCampaign(CampaignInfo);
        }
        _log.Info($"LoadCampaign {isDifferent}");
        Root.Active = true;
        Camera.Enable(false);
        UI.Show();
        LookAtNextNodes();
        AdManager.Inst.BannerPush(false);
        MainMenuCanvas.inst?.Show(false);
        if (isNew)
            UI.ShowRules();
    }

    public void Close()
    {
        Hide();
        MainMenuCanvas.inst?.Show(true);
    }

    public void Hide()
    {
        UI.Hide();
        Camera.Enable(false);
        Root.Active = false;
        AdManager.Inst.BannerPop();
    }

    public void Tick()
    {
        if (!_isInitialized || !IsShown)
            return;
        _map!.Tick();
        Camera.Tick();
        if (_lastWindowSize != App.Size)
            LookAtNextNodes();
        UI.Tick();
        if (Clock.RealNow <= _slowTickTimer)
            return;
        _slowTickTimer = Clock.RealNow + SlowTickInterval;
        SlowTick();
    }

    public void DisposeCampaign()
    {
        _map!.Dispose();
        _map.Object.Destroy();
        (_map, CampaignData) = (null, null);
    }

    public void CompleteCurrentStep()
    {
        if (CampaignData is not { Completed: false, CurrentRun: { CurrentNode: { } current } run } data)
            return;
        CampaignNodeInfo node = CampaignInfo.GetNodeInfo(current.Id)!;
        current.State.Value = CampaignNodeState.Completed;
        run.ResourcesContainer.Put(node.Reward);
        if (node is CampaignNodeInfo_Level && Balance.PlayPointsEnabled)
            run.PlayPoints = Math.Max(0, run.PlayPoints - 1);
        if (run.PlayPoints == 0)
            run.PlayPointsResetTime = Clock.UtcNow + (Game.config is { IsDevModeOrEditor: true, ShortCampaignReset: true } ? DevResetTime : Balance.PlayPointsResetTimer);
        run.UnlockNextSteps(node);
        run.AdsWatchedToGetPlayPoints = 0;
        LookAtNextNodes();
        if (node.ChildNodes.Count == 0)
            Manager.Complete(CampaignInfo, data);
        CampaignManager.SaveRun();
    }

    public CampaignNodeView? Find(string? nodeId) => _map!.Find(nodeId);

    /// <summary>Returns the nodes the player can choose from, top to bottom.</summary>
    public List<CampaignNodeView> GetChoosableNodes() =>
        [.. _map!.NodeViews.Where(static node => node.Data.State.Value == CampaignNodeState.CanChoose).OrderByDescending(static node => node.Object.Position.Y)];

    /// <summary>Moves the camera to the next nodes and a little beyond. In portrait windows, there's only room for the traveller and the next node.</summary>
    public void LookAtNextNodes()
    {
        _lastWindowSize = App.Size;
        var nextNodes = _map!.NodeViews.Where(static node => node.Data.State.Value is CampaignNodeState.Current or CampaignNodeState.CanChoose).ToList();
        if (nextNodes.Count == 0)
            return;
        float targetX = nextNodes.Average(static node => node.Object.Position.X);
        Camera.GlideTo(App.IsPortrait ? (targetX + _map.GetInChildren<CampaignTraveller>()!.Destination.X) / 2 : targetX + LookAhead * Camera.Camera.View.Size.X);
    }

    void OnCampaignEnded(CampaignEndEvent end)
    {
        CampaignStats stats = Manager.GetCurrentRunStats();
        if (!end.IsWon)
        {
            ScreenManager.inst.Create(new CampaignFailData { CanRevive = CampaignData!.CurrentRun!.Revives > 0, Stats = stats });
            return;
        }
        UI.Hide();
        ScreenManager.inst.Create(new CampaignCompleteScreenData { Info = CampaignInfo, Stats = stats });
    }

    void Init()
    {
        Root.LocalPosition += new Vector2(0, Height);
        UI.Init(this);
        _isInitialized = true;
    }

    void LoadCampaign(CampaignInfo campaign)
    {
        _map = campaign.MapTemplate.Create<CampaignMap>(Root);
        _map.Init(this);
        Camera.Init(_map);
    }

    void SlowTick()
    {
        CampaignRunData run = CampaignData!.CurrentRun!;
        if (Clock.UtcNow > ClockSkew.CorrectTime(ref run.PlayPointsResetTime, Balance.PlayPointsResetTimer) && !run.CanPlay)
            CampaignData.AdvancePlayPoints();
        Music.IsIntense = !CampaignData.Completed && (run.Get(CurrencyType.Heart) == 1 || CampaignInfo.EndNode.Id == run.CurrentNode?.Id);
        _map!.SlowTick();
    }
}
