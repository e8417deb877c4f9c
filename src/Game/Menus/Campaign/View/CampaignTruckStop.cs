namespace Mirevale.Menus.Campaign.View;

/// <param name="Until">The node at whose sight the bandits drive on.</param>
public record CampaignTruckStop(string Until, Vector2 Place, Sprite Picture);
