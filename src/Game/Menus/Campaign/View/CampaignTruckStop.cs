namespace Mirevale.Menus.Campaign.View;

/// <param name="UntilNode">The truck drives on when the player reaches the node with this ID. At the last stop, it stays until the node is completed.</param>
public record CampaignTruckStop(string UntilNode, Vector2 Position, Sprite Picture);
