namespace Mirevale.Economy.Products;

/// <summary>What a slot of a roulette shows.</summary>
public abstract class RouletteItem
{
    public abstract Sprite? Icon { get; }

    /// <summary>How it is called once it has won; empty for money, whose amount is seen.</summary>
    public virtual string Name => "";
}
