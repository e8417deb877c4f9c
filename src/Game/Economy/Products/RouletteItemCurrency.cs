namespace Mirevale.Economy.Products;

public class RouletteItemCurrency : RouletteItem
{
    /// <summary>Which picture shows it: the more, the higher.</summary>
    public int Tier;

    public Currency Currency;

    public override Sprite? Icon => Game.contentManager.GetCurrencyInfo(Currency.Type)!.GetTierIcon(Tier);
}
