namespace Mirevale.Services.Notifications;

/// <summary>Identifies types of notifications, so that they can be cancelled. Each campaign has its own tag, based on its ID.</summary>
public static class NotificationTags
{
    public const string MissionRefresh = "MissionRefresh";
    public const string DailyReward = "DailyReward";
    public const string Lootbox = "Lootbox";
}
