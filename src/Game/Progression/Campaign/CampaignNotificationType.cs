namespace Mirevale.Progression.Campaign;

/// <summary>Why the player is being reminded of a campaign.</summary>
public enum CampaignNotificationType
{
    None = 0,
    StarsToAccess = 1,
    LevelUnlocked = 2,
    InactiveDays = 3,
}
