namespace Mirevale.Economy.Inbox;

public class InboxTabInfo : DataAsset
{
    public Sprite Icon;
    public int Order;
    public bool Enabled;

    public string Id => Name;

    public string LocalizationKey => $"InboxTab.Name.{Name}";
}
