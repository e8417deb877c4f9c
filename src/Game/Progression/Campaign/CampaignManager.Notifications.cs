namespace Mirevale.Progression.Campaign;

/// <summary>Schedules notifications that remind the player of a campaign.</summary>
public partial class CampaignManager
{
    static CampaignRemoteConfig Config => Game.Config<CampaignRemoteConfig>();

    static DateTime Now => Clock.UtcNow.ToLocalTime();

    public static string GetNotificationTag(string campaignId) => $"Campaign_{campaignId}";

    public static void CancelAllCampaignNotifications(string campaignId) => Game.Inst.NotificationManager.CancelWithTag(GetNotificationTag(campaignId));

    public void ScheduleNotification(CampaignNotificationType type, string campaignId, params object[] args)
    {
        if (type == CampaignNotificationType.None)
            return;
        string key = $"notification.Campaign.{campaignId}.{type}";
        Game.Inst.NotificationManager.Schedule(new()
        {
            Title = MFormat.Localize($"{key}.Title"),
            Text = MFormat.Localize(key, args),
            FireTime = GetNotificaitonTime(type, campaignId),
            Icon = $"notification_icon_campaign_{campaignId.ToLowerInvariant()}",
            Tag = GetNotificationTag(campaignId),
        });
    }

    /// <summary>Returns when to remind the player, in local time.</summary>
    public DateTime GetNotificaitonTime(CampaignNotificationType type, string campaignId) => AdjustNotificationTime(type switch
    {
        CampaignNotificationType.InactiveDays => Now.Date.AddDays(Config.NotificationInactiveDays).AddHours(GameRandom.Shared.Next(Config.NotificationHourOfDayMin, Config.NotificationHourOfDayMax)),
        CampaignNotificationType.LevelUnlocked => GetCampaignData(campaignId).CurrentRun!.PlayPointsResetTime.ToLocalTime(),
        _ => Now.AddHours(GameRandom.Shared.Next(Config.NotificationHourDelayMin, Config.NotificationHourDelayMax)),
    });

    /// <summary>Moves a notification into the permitted hours, on the next day if it's already too late.</summary>
    public static DateTime AdjustNotificationTime(DateTime time)
    {
        if (time.Hour > Config.NotificationHourOfDayMax)
            time = time.AddDays(1).AddHours(-time.Hour);
        return time.AddHours(Math.Max(0, Config.NotificationHourOfDayMin - time.Hour));
    }
}
