namespace Mirevale.Menus.Lootboxes;

public enum LootboxViewAnimationEvent
{
    None = 0,

    /// <summary>The lootbox has opened, so the roulette can rise out of it.</summary>
    OpenRoulette = 1,
}
