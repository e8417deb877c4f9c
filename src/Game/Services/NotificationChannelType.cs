namespace Mirevale.Services;

public enum NotificationChannelType
{
    Default = 0,
}
