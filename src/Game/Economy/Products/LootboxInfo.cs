namespace Mirevale.Economy.Products;

public class LootboxInfo : ProductInfo, IValidatable
{
    /// <summary>What is in it.</summary>
    public RouletteConfig RouletteConfig;

    /// <summary>How long it waits in its slot before it can be opened.</summary>
    public int UnlockTimeSeconds;

    public OpenNowConfig OpenNowConfig;

    /// <summary>Once it is open.</summary>
    public Sprite BoxPicture, LidPicture;

    public string LootboxId => Name;

    public TimeSpan UnlockTime => TimeSpan.FromSeconds(UnlockTimeSeconds);

    public override string ProductId => $"lootbox.{Name}";

    public override string ProductNameLKey => $"lootbox.name.{Name}";

    IEnumerable<string> IValidatable.Validate() =>
        RouletteConfig.Currencies.Exists(static drop => drop.Tiers.Count > 0) ? [] : ["It holds no money, and so nothing for whoever owns all things."];
}
