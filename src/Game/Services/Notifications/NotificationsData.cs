namespace Mirevale.Services.Notifications;

public class NotificationsData
{
    public Dictionary<string, List<string>> IdsByTag = [];
}
