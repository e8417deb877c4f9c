namespace Mirevale.Economy.Currencies;

/// <summary>Multipliers for a level's price and rewards.</summary>
public class LevelCurrenciesModifier
{
    public float PriceModifier = 1;
    public float LevelRewardModifier = 1;
}
