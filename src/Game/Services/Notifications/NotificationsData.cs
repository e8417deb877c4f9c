namespace Mirevale.Services.Notifications;

/// <summary>Which reminders the system was given, under which tag.</summary>
public class NotificationsData
{
    public Dictionary<string, List<string>> IdsByTag = [];
}
