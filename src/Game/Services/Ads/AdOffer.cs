namespace Mirevale.Services.Ads;

/// <summary>Stands on a button that costs an ad, and takes it away while the game has none to show.</summary>
public class AdOffer : Component
{
    protected override void OnEnabled() => Object.Active = AdManager.Inst.Offers;
}
