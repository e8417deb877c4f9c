namespace Mirevale.Services;

public interface INotificationManager
{
    void Init();

    void Schedule(NotificationArgs args);

    /// <summary>All that were scheduled under the tag, also before the last start.</summary>
    void CancelWithTag(string tag);

    void CancelAllScheduled();
}
