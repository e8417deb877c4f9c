using Mirevale.Data.Content;

namespace Mirevale.Economy.Products;

public class LootboxInfo : ProductInfo
{
    public RouletteConfig RouletteConfig;
    public int UnlockTimeSeconds;

    public string LootboxId => Name;

    public override string ProductId => $"lootbox.{Name}";

    public override string ProductNameLKey => $"lootbox.name.{Name}";
}
