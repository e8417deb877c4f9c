using Mirevale.Progression.Campaign;
using Mirevale.Progression.Campaign.Nodes;
using Mirevale.Progression.Levels;
using Mirevale.Services.Ads;

namespace Mirevale.Menus.Campaign.Nodes;

/// <summary>Lets the player choose his way, and play the level that lies on it.</summary>
public class CampaignNodeView_Level : CampaignNodeView<CampaignNodeInfo_Level, CampaignNodeUI_Level>
{
    const float PassiveShade = 0.75f, CompletedShade = 0.1f;

    bool _isWatchingAd;
    int _shownSeconds;

    bool IsFreePlay => CampaignView.CampaignData!.Completed;

    public override void ShowUI(bool show, bool instant)
    {
        base.ShowUI(show, instant);
        UI.LevelIcon.Sprite = LevelManager.Inst.GetLevelInfoBySceneName(Info.SceneName)?.LevelIconRef;
    }

    public override void SlowTick() => Draw();

    public void ShowKey(bool show) => UI.Key.Active = show;

    /// <summary>Chooses it, or plays it.</summary>
    public override void Press()
    {
        if (Data.State.Value == CampaignNodeState.CanChoose)
        {
            if (RunData.CanPlay)
                Choose();
            return;
        }
        UIMisc.Instance.PlayClickSound();
        if (!IsFreePlay && (Data.State.Value != CampaignNodeState.Current || !RunData.CanPlay))
        {
            Shake();
            return;
        }
        CampaignView.Hide();
        Game.LoadLevel(Info.SceneName).Forget();
    }

    protected override void OnInit()
    {
        base.OnInit();
        UI.UnlockForAdsButton.OnClickEvent += () => UnlockForAdsButtonOnClick().Forget();
    }

    protected override void OnStepChanged(CampaignNodeData step, CampaignNodeState prev, CampaignNodeState next)
    {
        base.OnStepChanged(step, prev, next);
        bool isClosed = next == CampaignNodeState.None && !IsFreePlay;
        float light = 1 - (isClosed ? PassiveShade : next == CampaignNodeState.Completed ? CompletedShade : 0);
        UI.LevelIcon.Color = new(light, light, light);
        (UI.Lock.Active, UI.Rim.Active) = (isClosed, !isClosed);
        Draw();
    }

    /// <summary>Without play points it tells how long the run has to wait.</summary>
    void Draw()
    {
        bool canBePlayed = IsFreePlay || Data.State.Value is CampaignNodeState.CanChoose or CampaignNodeState.Current, isLocked = canBePlayed && !IsFreePlay && !RunData.CanPlay;
        UI.Glow.Active = canBePlayed && !IsFreePlay && !isLocked;
        UI.LockGroup.Active = isLocked;
        int seconds = (int)Math.Ceiling((RunData.PlayPointsResetTime - Clock.UtcNow).TotalSeconds);
        if (!isLocked || seconds == _shownSeconds)
            return;
        _shownSeconds = seconds;
        UI.TimerText.Text = $"{MFormat.TextIconStr(TextIcon.Timer)} {MFormat.TimeSpanStr(TimeSpan.FromSeconds(Math.Max(0, seconds)))}";
        DrawAdCount();
    }

    void DrawAdCount() => UI.UnlockForAdsText.Text = $"{RunData.AdsWatchedToGetPlayPoints}/{Game.Config<CampaignBalanceRemoteConfig>().AdsToResetPlayPoints}";

    /// <summary>The other ways close.</summary>
    void Choose()
    {
        Data.State.Value = CampaignNodeState.Current;
        foreach (CampaignNodeInfo sibling in Info.ParentNodes.SelectMany(static parent => parent.ChildNodes))
            if (RunData.GetNodeData(sibling.Id).State is { Value: CampaignNodeState.CanChoose } other)
                other.Value = CampaignNodeState.None;
        CampaignManager.SaveRun();
    }

    async Task UnlockForAdsButtonOnClick()
    {
        if (_isWatchingAd)
            return;
        _isWatchingAd = true;
        CampaignData campaign = CampaignView.CampaignData!;
        CampaignRunData run = RunData;
        bool isWatched = await AdManager.Inst.ShowRewarded(AdPlacement.CampaignUnlock);
        _isWatchingAd = false;
        if (!isWatched)
            return;
        run.AdsWatchedToGetPlayPoints++;
        if (run.AdsWatchedToGetPlayPoints >= Game.Config<CampaignBalanceRemoteConfig>().AdsToResetPlayPoints)
            campaign.AdvancePlayPoints();
        CampaignManager.SaveRun();
        if (this.Exists())
            DrawAdCount();
    }
}
