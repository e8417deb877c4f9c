namespace Mirevale.Menus.Lootboxes;

public enum LootboxViewState
{
    None = 0,
    Creating = 1,
    IdleClosed = 2,
    Opening = 3,
    IdleOpened = 4,
}
