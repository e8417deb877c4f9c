namespace Mirevale.Services.Notifications;

public interface INotificationManager
{
    void Init();

    void Schedule(NotificationArgs args);

    /// <summary>In place of all that were scheduled under its tag.</summary>
    void Reschedule(NotificationArgs args)
    {
        CancelWithTag(args.Tag);
        Schedule(args);
    }

    /// <summary>All that were scheduled under the tag, also before the last start.</summary>
    void CancelWithTag(string tag);

    void CancelAllScheduled();
}
