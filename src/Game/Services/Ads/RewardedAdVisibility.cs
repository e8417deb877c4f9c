namespace Mirevale.Services.Ads;

/// <summary>Hides a button that requires an ad if there are none.</summary>
public class RewardedAdVisibility : Component
{
    protected override void OnEnabled() => Object.Active = AdManager.Inst.HasAds;
}
