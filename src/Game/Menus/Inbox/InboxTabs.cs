using Mirevale.Economy.Inbox;
using Mirevale.Ui.Screens.Notices;

namespace Mirevale.Menus.Inbox;

/// <summary>Each tab counts what waits behind it.</summary>
public class InboxTabs : SelectableTabContainer<InboxTabs.Tab, InboxTabInfo>
{
    readonly Dictionary<string, UINotificationDrawer> _badges = [];

    public class Tab : SelectableTabBase
    {
        public LocalizedText Name;
        public Image Icon;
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
        Label name = Make.Line("KitSheet.Title");
        var tab = new Tab { Name = name.Get<LocalizedText>()!, Icon = Make.Picture(32), Notification = Make.Badge() };
        return Make.Tab(tab, name, tab.Icon).OnHeader().With(tab.Notification);
    }
}
