namespace Mirevale.Progression.Campaign;

/// <summary>The reason for reminding the player of a campaign.</summary>
public enum CampaignNotificationType
{
    None = 0,
    StarsToAccess = 1,
    LevelUnlocked = 2,
    InactiveDays = 3,
}
