namespace Mirevale.Services;

public interface INotificationManager
{
    void Init();

    void CancelAllScheduled();
}
