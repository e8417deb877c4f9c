using Mirevale.Ui.Screens.Notifications;

namespace Mirevale.Menus.Inbox;

/// <summary>A message in the inbox, marked with a dot until it's read.</summary>
public class InboxServerMessageController : Component
{
    const float ReadAlpha = 0.6f;

    static readonly Dictionary<string, (string Icon, Color Color)> TopicStyles = new()
    {
        ["Featured"] = ("medal", Palette.Sun), ["News"] = ("news", Palette.Tangerine), ["Report"] = ("shield", Palette.Sky), ["Contest"] = ("trophy", Palette.Mint), ["Welcome"] = ("flag", Palette.Violet),
    };

    public MButton Button;
    public Image Icon;
    public Label TitleText, CreatedAtText;
    public UiGroup CanvasGroup;
    public UINotificationDrawer Notification;

    public ServerMessageDto Message { get; private set; }

    public void Draw(ServerMessageDto message)
    {
        Message = message;
        (string icon, Icon.Color) = TopicStyles.GetValueOrDefault(message.Topic ?? "", ("inbox", Palette.Cream));
        Icon.Sprite = Assets.Get<Sprite>("UI/icons#" + icon);
        (TitleText.Text, CreatedAtText.Text) = (RichText.Escape(message.Title ?? ""), MFormat.FormatCalendarDateAndTime(message.CreatedAt.ToLocalTime()));
        CanvasGroup.Alpha = message.IsRead ? ReadAlpha : 1;
        Notification.Draw(!message.IsRead, null);
    }

    internal static InboxServerMessageController Build()
    {
        var row = new InboxServerMessageController { Icon = UiKit.Picture(34), TitleText = UiKit.Line(), CreatedAtText = UiKit.Caption(), CanvasGroup = new(), Notification = UiKit.Badge() };
        row.Button = UiKit.InboxMessageButton(row, row.Icon, row.TitleText, row.CreatedAtText, row.Notification);
        row.Button.Root.Object.Add(row.CanvasGroup);
        return row;
    }
}
