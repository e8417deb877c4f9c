using Mirevale.Economy.Prices;
using Mirevale.Economy.Rewards;

namespace Mirevale.Economy.Currencies;

/// <summary>What a level costs and pays.</summary>
public record LevelCurrenciesConfig
{
    public Price Price = new();
    public LevelReward LevelReward = new();
    public LevelCurrenciesModifier Modifier = new();
}
