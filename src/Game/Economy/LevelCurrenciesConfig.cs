namespace Mirevale.Economy;

/// <summary>What a level costs and pays.</summary>
public record LevelCurrenciesConfig
{
    public Price Price = new();
    public LevelReward LevelReward = new();
    public LevelCurrenciesModifier Modifier = new();
}
