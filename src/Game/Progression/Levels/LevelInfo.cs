using Mirevale.Data.Content;
using Mirevale.Data.AssetRefs;
using Mirevale.Economy.Currencies;
using Mirevale.Economy.Prices;
using Mirevale.Economy.Requirements;
using Mirevale.Gameplay.Worlds;

namespace Mirevale.Progression.Levels;

/// <summary>A level. Its name is its id and that of its scene.</summary>
public class LevelInfo : DataAssetWithID, IIdentified
{
    const int DefaultPrice = 250;
    const CurrencyType DefaultCurrencyType = CurrencyType.Money;

    readonly EngineLogger _log = new("LevelInfo");

    public int maxLifes;

    /// <summary>What must be left of the player's health for the health star, 0 to 1.</summary>
    public float goalHealth = 0.9f;

    /// <summary>In seconds, for the time star, before what all levels grant on top.</summary>
    public float goalTime = 3;

    public LevelType levelType;
    public SO_LevelDifficulty? difficulty;
    public LevelModificators modificators = new();
    public WorldType worldType;
    public bool hasTimeLimit;
    public float timeLimit;
    public PlayerInventory Inventory = new();

    /// <summary>Guards the level's button.</summary>
    public Requirement? Requirement;

    public LevelState DefaultLevelState;
    public bool IconSpriteNameMatchesId;
    public string? IconSpriteName;
    public int MapItemMoneyCount;
    public int StickmanEnemiesCount;

    public string Id => Name;

    /// <summary>The player-made map that a level of the type CustomMap plays.</summary>
    public string? MapFileId { get; set; }

    /// <summary>The rules of its type, which are asked for in every frame.</summary>
    public SO_LevelType TypeInfo => field?.Type == levelType ? field : field = Game.contentManager.LevelTypeInfos.First(info => info.Type == levelType);

    public string LocalizationKey => $"Level.Name.{Id}";

    public Sprite LevelIconRef => MAssets.inst.GetLevelIcon(IconSpriteNameMatchesId ? Id : IconSpriteName);

    public float GoalTimeAdjusted => goalTime * Game.Config<LevelsBalanceRemoteConfig>().GoalTimeMultiplier;

    /// <summary>What unlocks it.</summary>
    public Currency Price => Prices is { Price.Currencies: [var price, ..] } prices
        ? price * prices.Modifier.PriceModifier
        : new Currency(DefaultCurrencyType, DefaultPrice);

    /// <summary>What the next win pays.</summary>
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

    /// <summary>One of the game's own, with all that belongs to them.</summary>
    public static bool IsNumbered(string id) => id.StartsWith("Level") && char.IsDigit(id[^1]);

    LevelCurrenciesConfig? Prices => Game.Config<LevelPricesRemoteConfig>().GetLevelCurrenciesConfigBy(this);
}
