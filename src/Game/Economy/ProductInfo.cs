namespace Mirevale.Economy;

/// <summary>Something that the player can own.</summary>
public abstract class ProductInfo : DataAsset
{
    public bool IsUnlockedByDefault;

    /// <summary>How saves, prices and rewards name it.</summary>
    public abstract string ProductId { get; }
}
