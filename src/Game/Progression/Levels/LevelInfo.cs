using Mirevale.Data.AssetRefs;
using Mirevale.Data.Content;
using Mirevale.Economy.Currencies;
using Mirevale.Economy.Prices;
using Mirevale.Economy.Requirements;
using Mirevale.Gameplay.Worlds;

namespace Mirevale.Progression.Levels;

/// <summary>The settings of a level. The asset's name is also the level's ID and the name of its scene.</summary>
public class LevelInfo : DataAssetWithID, IIdentified
{
    const int DefaultPrice = 250;
    const CurrencyType DefaultCurrencyType = CurrencyType.Money;

    readonly EngineLogger _log = new("LevelInfo");

    public int maxLifes;
    public float goalHealth = 0.9f;   // the fraction of health the player must have left for the health star
    public float goalTime = 3;   // the time limit for the time star in seconds, before the global multiplier
    public LevelType levelType;
    public SO_LevelDifficulty? difficulty;
    public LevelModificators modificators = new();
    public WorldType worldType;
    public bool hasTimeLimit;
    public float timeLimit;   // seconds
    public PlayerInventory Inventory = new();

    /// <summary>The requirement for selecting this level in the menu.</summary>
    public Requirement? Requirement;

    public LevelState DefaultLevelState;
    public bool IconSpriteNameMatchesId;
    public string? IconSpriteName;
    public int MapItemMoneyCount;
    public int StickmanEnemiesCount;

    public string Id => Name;

    /// <summary>The player-made map to load, if the level's type is <see cref="LevelType.CustomMap"/>.</summary>
    public string? MapFileId { get; set; }

    /// <summary>The rules for this type of level. Cached because they're needed every frame.</summary>
    public SO_LevelType TypeInfo => field?.Type == levelType ? field : field = Game.contentManager.LevelTypeInfos.First(info => info.Type == levelType);

    public string LocalizationKey => $"Level.Name.{Id}";

    public Sprite LevelIconRef => MAssets.inst.GetLevelIcon(IconSpriteNameMatchesId ? Id : IconSpriteName);

    public float GoalTimeAdjusted => goalTime * Game.Config<LevelsBalanceRemoteConfig>().GoalTimeMultiplier;

    /// <summary>The price for unlocking the level.</summary>
    public Currency Price => Prices is { Price.Currencies: [var price, ..] } prices
        ? price * prices.Modifier.PriceModifier
        : new Currency(DefaultCurrencyType, DefaultPrice);

    /// <summary>The money for a win, which depends on how often the player has won the level. Read after the win has been counted, so the first configured reward is only paid if there are no others.</summary>
    public Currency reward
    {
        get
        {
            if (Prices == null)
                _log.Warning($"No currencies config found for level: {Id}");
            if (Prices is not { LevelReward.RewardsByIncreasingPasses: [_, ..] rewards } prices)
                return new Currency(DefaultCurrencyType, 0);
            int wins = LevelManager.Inst.GetLevelData(Id).Wins;
            return rewards[Math.Clamp(wins, 0, rewards.Length - 1)] * prices.Modifier.LevelRewardModifier;
        }
    }

    /// <summary>Returns whether this is one of the game's numbered levels, such as Level01.</summary>
    public static bool IsNumbered(string id) => id.StartsWith("Level") && char.IsDigit(id[^1]);

    LevelCurrenciesConfig? Prices => Game.Config<LevelPricesRemoteConfig>().GetLevelCurrenciesConfigBy(this);
}
