namespace Mirevale.Menus.Lootboxes;

public enum LootboxScreenState
{
    None = 0,
    WaitingToOpen = 1,
    Opening = 2,
    Opened = 3,
    Claiming = 4,
}
