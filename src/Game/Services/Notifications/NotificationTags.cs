namespace Mirevale.Services.Notifications;

/// <summary>Under what reminders are scheduled and cancelled. Campaigns have a tag each, made from their id.</summary>
public static class NotificationTags
{
    public const string MissionRefresh = "MissionRefresh";
    public const string DailyReward = "DailyReward";
    public const string Lootbox = "Lootbox";
}
