namespace Mirevale.Menus.Roulettes;

/// <summary>What a slot of a roulette shows.</summary>
public abstract class RouletteItem
{
    public abstract RouletteItemType Type { get; }
}
