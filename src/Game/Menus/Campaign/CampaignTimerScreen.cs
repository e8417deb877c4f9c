using Mirevale.Data.AssetRefs;
using Mirevale.Progression.Campaign;

namespace Mirevale.Menus.Campaign;

/// <summary>Counts down until a campaign opens.</summary>
public class CampaignTimerScreen : UIContainer<CampaignTimerScreenData>
{
    public MButton CloseButton;
    public Label TitleText, TimerText;
    public Image BackgroundImage;

    DateTime? _unlockDate;   // UTC; null if the campaign has no such date

    public override void Init() => CloseButton.OnClickEvent += Hide;

    public override void OnShow()
    {
        BackgroundImage.Sprite = MAssets.GetSprite($"campaign.{Data.CampaignId}.background");
        _unlockDate = Game.Config<CampaignRemoteConfig>().CampaignUnlockDates.TryGetValue(Data.CampaignId, out DateTime date) ? date : null;
    }

    public override void OnTick() => (TitleText.Text, TimerText.Text) = _unlockDate - Clock.UtcNow is { Ticks: > 0 } left
        ? (MFormat.Localize("Campaign.Timer"), $"{MFormat.TextIconStr("Timer")} {MFormat.TimeSpanStr(left)}")
        : (MFormat.Localize($"Campaign.Name.{Data.CampaignId}"), MFormat.Localize("Campaign.IsOpen"));

    public override void OnHide()
    {
    }

    [Screen(typeof(CampaignTimerScreenData))]
    static SceneObject BuildScreen()
    {
        var screen = new CampaignTimerScreen { TitleText = UiKit.Title(), TimerText = UiKit.Title().Centered(), BackgroundImage = UiKit.CoverImage(), HideOnBackgroundClick = true };
        return UiKit.Window(screen, screen.TitleText, screen.CloseButton = UiKit.CloseButton(), screen.BackgroundImage, screen.TimerText);
    }
}
