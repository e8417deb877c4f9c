namespace Mirevale.Services.Notifications;

/// <summary>The IDs of all scheduled notifications.</summary>
public class NotificationsData
{
    public Dictionary<string, List<string>> IdsByTag = [];
}
