namespace Mirevale.Progression.Campaign;

/// <summary>A run has reached the end of its campaign, or lost its last heart.</summary>
public record CampaignEndEvent(bool IsWon) : GameEvent;
