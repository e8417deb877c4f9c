using Mirevale.Ui.Screens.Notices;

namespace Mirevale.Menus.Inbox;

/// <summary>A message of the list, with a dot until it is read.</summary>
public class InboxServerMessageController : Component
{
    const float ReadAlpha = 0.6f;

    /// <summary>What the server can write about.</summary>
    static readonly Dictionary<string, (string Icon, Color Color)> Topics = new()
    {
        ["Featured"] = ("medal", Paint.Sun), ["News"] = ("news", Paint.Tangerine), ["Report"] = ("shield", Paint.Sky), ["Contest"] = ("trophy", Paint.Mint), ["Welcome"] = ("flag", Paint.Violet),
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
        (string icon, Icon.Color) = Topics.GetValueOrDefault(message.Topic ?? "", ("inbox", Paint.Cream));
        Icon.Sprite = Assets.Get<Sprite>("UI/icons#" + icon);
        (TitleText.Text, CreatedAtText.Text) = (RichText.Escape(message.Title ?? ""), MFormat.FormatCalendarDateAndTime(message.CreatedAt.ToLocalTime()));
        CanvasGroup.Alpha = message.IsRead ? ReadAlpha : 1;
        Notification.Draw(!message.IsRead, null);
    }

    internal static InboxServerMessageController Build()
    {
        var row = new InboxServerMessageController { Icon = Make.Picture(34), TitleText = Make.Line(), CreatedAtText = Make.Small(), CanvasGroup = new(), Notification = Make.Badge() };
        row.Button = Make.LetterButton(row, row.Icon, row.TitleText, row.CreatedAtText, row.Notification);
        row.Button.Root.Object.Add(row.CanvasGroup);
        return row;
    }
}
