using Mirevale.Economy.Currencies;
using Mirevale.Progression.Levels;

namespace Mirevale.Economy.Prices;

public class LevelPricesRemoteConfig : RemoteConfigBase
{
    /// <summary>What a level pays for 0 to 3 stars.</summary>
    public float[] StarRewardModifiers = [0, 0.5f, 1, 1.25f];

    public Dictionary<string, LevelCurrenciesConfig> SpecificLevelsPrices = [];
    public Dictionary<LevelType, LevelCurrenciesConfig> LevelsPricesByGroup = [];

    /// <summary>For the levels of a group, by the id of their difficulty.</summary>
    public Dictionary<string, LevelCurrenciesModifier> LevelPriceDifficultyModifiers = [];

    /// <summary>Null for a level without a price of its own or of its group.</summary>
    public LevelCurrenciesConfig? GetLevelCurrenciesConfigBy(LevelInfo levelInfo)
    {
        if (SpecificLevelsPrices.GetValueOrDefault(levelInfo.Id) is { } own)
            return own;
        if (LevelsPricesByGroup.GetValueOrDefault(levelInfo.levelType) is not { } group)
            return null;
        return levelInfo.difficulty != null && LevelPriceDifficultyModifiers.GetValueOrDefault(levelInfo.difficulty.Id) is { } modifier
            ? group with { Modifier = modifier }
            : group;
    }
}
