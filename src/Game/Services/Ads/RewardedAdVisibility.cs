namespace Mirevale.Services.Ads;

/// <summary>Hides a button if it requires an ad and there are none.</summary>
public class RewardedAdVisibility : Component
{
    protected override void OnEnabled() => Object.Active = AdManager.Inst.HasAds;
}
