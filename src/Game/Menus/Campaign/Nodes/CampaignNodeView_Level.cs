using Mirevale.Progression.Campaign;
using Mirevale.Progression.Campaign.Nodes;
using Mirevale.Progression.Levels;
using Mirevale.Services.Ads;

namespace Mirevale.Menus.Campaign.Nodes;

/// <summary>A level on the campaign map. Clicking its sign chooses the route or starts the level.</summary>
public class CampaignNodeView_Level : CampaignNodeView<CampaignNodeInfo_Level, CampaignNodeUI_Level>
{
    const float LockedDimming = 0.75f, CompletedDimming = 0.1f;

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

    /// <summary>Chooses this route if the player is at a fork. Otherwise, starts the level.</summary>
    public override void Press()
    {
        if (Data.State.Value == CampaignNodeState.CanChoose)
        {
            if (RunData.CanPlay)
                ChooseRoute();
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
        bool isLocked = next == CampaignNodeState.None && !IsFreePlay;
        float brightness = 1 - (isLocked ? LockedDimming : next == CampaignNodeState.Completed ? CompletedDimming : 0);
        UI.LevelIcon.Color = new(brightness, brightness, brightness);
        (UI.Lock.Active, UI.Border.Active) = (isLocked, !isLocked);
        Draw();
    }

    /// <summary>Updates the sign, including the countdown to new play points if the player has run out.</summary>
    void Draw()
    {
        bool canBePlayed = IsFreePlay || Data.State.Value is CampaignNodeState.CanChoose or CampaignNodeState.Current, needsPlayPoints = canBePlayed && !IsFreePlay && !RunData.CanPlay;
        UI.Glow.Active = canBePlayed && !IsFreePlay && !needsPlayPoints;
        UI.LockGroup.Active = needsPlayPoints;
        int seconds = (int)Math.Ceiling((RunData.PlayPointsResetTime - Clock.UtcNow).TotalSeconds);
        if (!needsPlayPoints || seconds == _shownSeconds)
            return;
        _shownSeconds = seconds;
        UI.TimerText.Text = $"{MFormat.TextIconStr(TextIcon.Timer)} {MFormat.TimeSpanStr(TimeSpan.FromSeconds(Math.Max(0, seconds)))}";
        DrawAdCount();
    }

    void DrawAdCount() => UI.UnlockForAdsText.Text = $"{RunData.AdsWatchedToGetPlayPoints}/{Game.Config<CampaignBalanceRemoteConfig>().AdsToResetPlayPoints}";

    /// <summary>Makes this the current level and closes the other routes.</summary>
    void ChooseRoute()
    {
        Data.State.Value = CampaignNodeState.Current;
        foreach (CampaignNodeInfo sibling in Info.ParentNodes.SelectMany(static parent => parent.ChildNodes))
            if (RunData.GetNodeData(sibling.Id).State is { Value: CampaignNodeState.CanChoose } siblingState)
                siblingState.Value = CampaignNodeState.None;
        CampaignManager.SaveRun();
    }

    async Task UnlockForAdsButtonOnClick()
    {
        if (_isWatchingAd)
            return;
        _isWatchingAd = true;
        CampaignData campaign = CampaignView.CampaignData!;
        CampaignRunData run = RunData;
        bool wasWatched = await AdManager.Inst.ShowRewarded(AdPlacement.CampaignUnlock);
        _isWatchingAd = false;
        if (!wasWatched)
            return;
        run.AdsWatchedToGetPlayPoints++;
        if (run.AdsWatchedToGetPlayPoints >= Game.Config<CampaignBalanceRemoteConfig>().AdsToResetPlayPoints)
            campaign.AdvancePlayPoints();
        CampaignManager.SaveRun();
        if (this.Exists())
            DrawAdCount();
    }
}
