namespace Mirevale.Services;

[NotBuilt]
public class NotificationManager_Dummy : INotificationManager
{
    public void Init()
    {
    }

    public void CancelAllScheduled()
    {
    }
}
