namespace Mirevale.Services.Notifications;

/// <summary>A reminder that the player gets while the game isn't running.</summary>
public record NotificationArgs
{
    public string Title;
    public string Text;

    /// <summary>The name of a picture.</summary>
    public string Icon;

    /// <summary>Without a kind it is local time.</summary>
    public DateTime FireTime;

    public NotificationChannelType Channel;
    public string Tag;
}
