using Mirevale.Economy.Inbox;
using Mirevale.Ui.Screens.Notifications;

namespace Mirevale.Menus.Inbox;

/// <summary>The inbox tabs. Their badges count unclaimed rewards and unread messages.</summary>
public class InboxTabs : SelectableTabContainer<InboxTabs.Tab, InboxTabInfo>
{
    readonly Dictionary<string, UINotificationDrawer> _badges = [];

    public class Tab : NamedTabs.Tab
    {
        public UINotificationDrawer Notification;
    }

    public void SetCount(string tab, int count) => _badges[tab].Draw(count > 0, $"{count}");

    protected override void SetupTab(Tab tab, InboxTabInfo data, int index)
    {
        tab.Name.SetKey(data.LocalizationKey);
        tab.Icon.Sprite = data.Icon;
        _badges[data.Id] = tab.Notification;
    }

    internal static SceneObject BuildTab()
    {
        var tab = new Tab { Notification = UiKit.Badge() };
        return NamedTabs.BuildTab(tab).WithHeaderStyle().With(tab.Notification);
    }
}
