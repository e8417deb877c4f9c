namespace Mirevale.Menus.Campaign.View;

/// <param name="UntilNode">The node at whose sight the bandits drive on.</param>
public record CampaignTruckStop(string UntilNode, Vector2 Position, Sprite Picture);
