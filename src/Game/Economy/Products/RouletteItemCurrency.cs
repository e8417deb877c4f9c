namespace Mirevale.Economy.Products;

public class RouletteItemCurrency : RouletteItem
{
    public int Tier;   // selects the icon; higher tiers are for larger amounts
    public Currency Currency;

    public override Sprite? Icon => Game.contentManager.GetCurrencyInfo(Currency.Type)!.GetTierIcon(Tier);
}
