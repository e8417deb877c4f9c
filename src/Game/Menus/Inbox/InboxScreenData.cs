namespace Mirevale.Menus.Inbox;

public class InboxScreenData : IContainerData;
