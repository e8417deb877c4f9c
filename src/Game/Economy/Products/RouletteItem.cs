namespace Mirevale.Economy.Products;

/// <summary>An item on a lootbox's roulette.</summary>
public abstract class RouletteItem
{
    public abstract Sprite? Icon { get; }

    /// <summary>The name shown if this item wins. Empty for money, which shows its amount instead.</summary>
    public virtual string Name => "";
}
