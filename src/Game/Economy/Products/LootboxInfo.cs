namespace Mirevale.Economy.Products;

public class LootboxInfo : ProductInfo, IValidatable
{
    public RouletteConfig RouletteConfig;
    public int UnlockTimeSeconds;
    public OpenNowConfig OpenNowConfig;
    public Sprite BoxPicture, LidPicture;   // shown once the lootbox is open

    public string LootboxId => Name;

    public TimeSpan UnlockTime => TimeSpan.FromSeconds(UnlockTimeSeconds);

    public override string ProductId => $"lootbox.{Name}";

    public override string ProductNameLKey => $"lootbox.name.{Name}";

    IEnumerable<string> IValidatable.Validate() =>
        RouletteConfig.Currencies.Exists(static drop => drop.Tiers.Count > 0) ? [] : ["RouletteConfig contains no currencies, so players who own every product would get nothing."];
}
