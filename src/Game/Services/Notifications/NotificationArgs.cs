namespace Mirevale.Services.Notifications;

/// <summary>A notification the system shows while the game isn't running.</summary>
public record NotificationArgs
{
    public string Title;
    public string Text;
    public string Icon;   // the name of the sprite
    public DateTime FireTime;   // local time, unless its Kind says otherwise
    public NotificationChannelType Channel;
    public string Tag;
}
