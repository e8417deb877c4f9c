namespace Mirevale.Progression.Campaign;

/// <summary>What a reminder tells of.</summary>
public enum CampaignNotificationType
{
    None = 0,
    StarsToAccess = 1,
    LevelUnlocked = 2,
    InactiveDays = 3,
}
