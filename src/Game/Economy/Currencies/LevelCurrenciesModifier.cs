namespace Mirevale.Economy.Currencies;

/// <summary>Factors for what a level costs and pays.</summary>
public class LevelCurrenciesModifier
{
    public float PriceModifier = 1;
    public float LevelRewardModifier = 1;
}
