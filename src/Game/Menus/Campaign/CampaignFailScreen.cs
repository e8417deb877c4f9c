using Mirevale.Hud;
using Mirevale.Hud.Widgets;
using Mirevale.Progression.Campaign;
using Mirevale.Services.Ads;

namespace Mirevale.Menus.Campaign;

/// <summary>Appears when the player has lost their last heart. They can watch an ad to continue the run, or give up.</summary>
public class CampaignFailScreen : UIContainer<CampaignFailData>
{
    public MButton ExitButton, ReviveButton;
    public CampaignStatsDrawer StatsDrawer;
    public Healthbar_Hearts Hearts;   // shows that no hearts are left

    bool _isWatchingAd;

    public override void Init()
    {
        Hearts.Init();
        ExitButton.OnClickEvent += () =>
        {
            if (_isWatchingAd)
                return;
            CampaignManager.inst.CleanupAndExit(win: false);
            Hide();
        };
        ReviveButton.OnClickEvent += () => Revive().Forget();
    }

    public override void OnShow()
    {
        ReviveButton.EnableRootGO(Data.CanRevive && AdManager.Inst.HasAds);
        StatsDrawer.Draw(Data.Stats);
        Run(ExitButton.DisableUntilInputReleased());
        Run(ReviveButton.DisableUntilInputReleased());
    }

    public override void OnHide()
    {
    }

    /// <summary>Shows an ad. If the player watches it to the end, continues the run with one heart.</summary>
    async Task Revive()
    {
        if (_isWatchingAd)
            return;
        _isWatchingAd = true;
        bool wasWatched = await AdManager.Inst.ShowRewarded(AdPlacement.CampaignRespawn);
        _isWatchingAd = false;
        if (!wasWatched || !IsOpen)
            return;
        CampaignManager.inst.Respawn();
        Hide();
    }

    [Screen(typeof(CampaignFailData))]
    static SceneObject BuildScreen()
    {
        var screen = new CampaignFailScreen { StatsDrawer = CampaignStatsDrawer.Build(), Hearts = Healthbar_Hearts.Build(84) };
        return HudParts.CreateDialog(screen, "dazed", UiKit.Title("Campaign.Fail.Title"),
            screen.Hearts, screen.StatsDrawer,
            UiKit.Caption("Campaign.Fail.Message").Centered(),
            UiKit.ButtonRow(
                screen.ExitButton = UiKit.Button("Campaign.GiveUp").WithKey(InputAction.Menu),
                screen.ReviveButton = UiKit.Button("Campaign.Revive", Palette.Sun, "video")));
    }
}
