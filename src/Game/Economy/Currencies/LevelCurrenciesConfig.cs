using Mirevale.Economy.Prices;
using Mirevale.Economy.Rewards;

namespace Mirevale.Economy.Currencies;

/// <summary>A level's price and rewards.</summary>
public record LevelCurrenciesConfig
{
    public Price Price = new();
    public LevelReward LevelReward = new();
    public LevelCurrenciesModifier Modifier = new();
}
