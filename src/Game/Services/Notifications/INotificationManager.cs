namespace Mirevale.Services.Notifications;

public interface INotificationManager
{
    void Init();

    void Schedule(NotificationArgs args);

    /// <summary>Schedules a notification, replacing all others with the same tag.</summary>
    void Reschedule(NotificationArgs args)
    {
        CancelWithTag(args.Tag);
        Schedule(args);
    }

    /// <summary>Cancels all notifications with this tag, including those scheduled in earlier sessions.</summary>
    void CancelWithTag(string tag);

    void CancelAllScheduled();
}
