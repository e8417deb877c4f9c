using Mirevale.Economy.News;
using Mirevale.Ui.Screens.Notifications;

namespace Mirevale.Menus.News;

/// <summary>An entry in the list of news, marked with a dot until the player has read it.</summary>
public class NewsEntryView : Component
{
    public MButton Button;
    public Image Icon;
    public Label Title, Date;
    public UINotificationDrawer Notification;

    NewsEntryDescription _descr;

    public void Draw(NewsEntryDescription entry)
    {
        _descr = entry;
        (Title.Text, Date.Text) = (RichText.Escape(entry.Title), MFormat.FormatCalendarDate(entry.Date));
        Notification.Draw(NewsManager.IsEntryNew(entry), null);
    }

    internal static NewsEntryView Build()
    {
        var view = new NewsEntryView { Icon = UiKit.Icon("news", 34), Title = UiKit.Line(), Date = UiKit.Caption(), Notification = UiKit.Badge() };
        view.Icon.Color = Palette.Tangerine;
        view.Button = UiKit.InboxMessageButton(view, view.Icon, view.Title, view.Date, view.Notification);
        view.Button.OnClickEvent += () =>
        {
            ScreenManager.inst.Create(new NewsViewScreenData { Description = view._descr });
            view.Notification.Draw(false, null);
        };
        return view;
    }
}
