namespace Mirevale.Services.Ads;

/// <summary>Stands on a button that costs an ad, and takes it away while the game has none to show.</summary>
public class RewardedAdVisibility : Component
{
    protected override void OnEnabled() => Object.Active = AdManager.Inst.HasAds;
}
