using Mirevale.Economy.Inbox;
using Mirevale.Ui.Screens.Notices;

namespace Mirevale.Menus.Inbox;

/// <summary>Each tab counts what waits behind it.</summary>
public class InboxTabs : SelectableTabContainer<InboxTabs.Tab, InboxTabInfo>
{
    readonly Dictionary<string, UINotificationDrawer> _badges = [];

    public class Tab : NamedTabs.Tab
    {
        public UINotificationDrawer Notification;
    }

    public void Count(string tab, int count) => _badges[tab].Draw(count > 0, $"{count}");

    protected override void SetupTab(Tab tab, InboxTabInfo data, int index)
    {
        tab.Name.Show(data.LocalizationKey);
        tab.Icon.Sprite = data.Icon;
        _badges[data.Id] = tab.Notification;
    }

    internal static SceneObject BuildTab()
    {
        var tab = new Tab { Notification = Make.Badge() };
        return NamedTabs.BuildTab(tab).OnHeader().With(tab.Notification);
    }
}
