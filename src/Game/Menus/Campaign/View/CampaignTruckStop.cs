namespace Mirevale.Menus.Campaign.View;

/// <param name="UntilNode">The ID of the node that makes the truck drive on when the player reaches it.</param>
public record CampaignTruckStop(string UntilNode, Vector2 Position, Sprite Picture);
