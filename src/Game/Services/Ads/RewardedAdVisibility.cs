namespace Mirevale.Services.Ads;

/// <summary>Hides a button that offers a reward for watching an ad while ads are disabled.</summary>
public class RewardedAdVisibility : Component
{
    protected override void OnEnabled() => Object.Active = AdManager.Inst.HasAds;
}
