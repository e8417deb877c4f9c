namespace Mirevale.Services.Notifications;

public enum NotificationChannelType
{
    Default = 0,
}
