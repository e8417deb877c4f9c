using Mirevale.Economy.Currencies;
using Mirevale.Progression.Levels;

namespace Mirevale.Economy.Prices;

public class LevelPricesRemoteConfig : RemoteConfigBase
{
    public float[] StarRewardModifiers = [0, 0.5f, 1, 1.25f];   // for 0 to 3 stars
    public Dictionary<string, LevelCurrenciesConfig> SpecificLevelsPrices = [];
    public Dictionary<LevelType, LevelCurrenciesConfig> LevelsPricesByGroup = [];

    /// <summary>Modifiers for a level group's prices and rewards, by difficulty ID.</summary>
    public Dictionary<string, LevelCurrenciesModifier> LevelPriceDifficultyModifiers = [];

    /// <summary>Returns the price and rewards of a level. If the level has none of its own, returns those of its group, or null.</summary>
    public LevelCurrenciesConfig? GetLevelCurrenciesConfigBy(LevelInfo levelInfo)
    {
        if (SpecificLevelsPrices.GetValueOrDefault(levelInfo.Id) is { } levelConfig)
            return levelConfig;
        if (LevelsPricesByGroup.GetValueOrDefault(levelInfo.levelType) is not { } groupConfig)
            return null;
        return levelInfo.difficulty != null && LevelPriceDifficultyModifiers.GetValueOrDefault(levelInfo.difficulty.Id) is { } modifier
            ? groupConfig with { Modifier = modifier }
            : groupConfig;
    }
}
