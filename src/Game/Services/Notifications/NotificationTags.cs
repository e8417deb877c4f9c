namespace Mirevale.Services.Notifications;

/// <summary>Identifies types of notifications, so they can be cancelled. Campaigns have their own tags, based on their IDs.</summary>
public static class NotificationTags
{
    public const string MissionRefresh = "MissionRefresh";
    public const string DailyReward = "DailyReward";
    public const string Lootbox = "Lootbox";
}
