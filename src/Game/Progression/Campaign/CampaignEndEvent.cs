namespace Mirevale.Progression.Campaign;

/// <summary>Raised when the player wins a campaign or loses their last heart.</summary>
public record CampaignEndEvent(bool IsWon) : GameEvent;
