namespace Mirevale.Menus.Lootboxes;

public enum LootboxViewAnimationEvent
{
    None = 0,

    /// <summary>The moment at which the strip rises out of it.</summary>
    OpenRoulette = 1,
}
