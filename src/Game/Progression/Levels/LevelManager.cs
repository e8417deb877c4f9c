using Korvo.Stats;
using Mirevale.Data.Records;
using Mirevale.Data.Saving;
using Mirevale.Economy.Prices;
using Mirevale.Progression.Statistics;

namespace Mirevale.Progression.Levels;

/// <summary>Manages the player's progress in the built-in levels.</summary>
public class LevelManager
{
    const int RewardRounding = 50;   // rewards are rounded up to a multiple of this

    public static LevelManager Inst;

    readonly SavedIndex<LevelData> _index = new(static level => level.Id);
    readonly EngineLogger _log = new("LevelManager");

    /// <summary>The sum of the player's best star ratings. Excludes campaigns and minigames.</summary>
    public int TotalStars
    {
        get
        {
            int stars = 0;
            foreach (LevelInfo level in Infos)
                if (level.TypeInfo.CountsAsProgress)
                    stars += GetLevelData(level.Id).BestStars;
            return stars;
        }
    }

    /// <summary>The total number of wins, including repeat wins of the same level.</summary>
    public int TotalLevelsCompleted => Records.Sum(static level => level.Wins);

    public int UniqueLevelsCompleted => Records.Count(static level => level.Wins > 0);

    static List<LevelInfo> Infos => Game.contentManager.LevelInfos;

    static List<LevelData> Records => Game.Data.Gameplay.Levels;

    /// <summary>Unlocks saved levels that were locked in an older version but are now unlocked by default.</summary>
    public void Init()
    {
        Inst = this;
        foreach (LevelData level in Records)
            if (IsUnlockedByDefault(level.Id))
                UnlockMap(level);
    }

    /// <summary>Returns the player's progress in a level, creating a record on first use. Works even for levels that no longer exist.</summary>
    public LevelData GetLevelData(string id) => _index.Find(Records, id) ?? AddLevelData(id);

    /// <summary>Returns the total number of stars in any save, e.g. one from the cloud.</summary>
    public static int CountStars(GameplayData save) => save.Levels.Where(static data => Infos.Exists(info => info.Id == data.Id && info.TypeInfo.CountsAsProgress)).Sum(static data => data.BestStars);

    public LevelInfo? GetLevelInfoByLevelId(string id)
    {
        LevelInfo? info = Infos.Find(level => level.Id == id);
        if (info == null)
            _log.Error($"Can't find level with id '{id}'");
        return info;
    }

    public LevelInfo? GetLevelInfoBySceneName(string sceneName) => GetLevelInfoByLevelId(sceneName);

    public int LevelCompletesByDifficulty(string difficultyId) =>
        Infos.Count(level => level.difficulty?.Id == difficultyId && level.TypeInfo.CountsAsProgress && GetLevelData(level.Id).Wins > 0);

    public void UnlockMap(LevelData data) => data.State = MapLockState.Unlocked;

    public void UnlockAllLevels()
    {
        foreach (LevelInfo level in Infos)
            UnlockMap(GetLevelData(level.Id));
    }

    public void CompleteAllLevels()
    {
        UnlockAllLevels();
        foreach (LevelInfo level in Infos)
        {
            GetLevelData(level.Id).Wins++;
            GetLevelData(level.Id).Starts++;
        }
        StatManager.Instance.AddStat(EStat.UniqueLevelComplete, Infos.Count);
    }

    /// <summary>Multiplies a level's reward according to the number of stars. If there are more stars than multipliers, uses the last multiplier.</summary>
    public static int ModifyAmountByStars(int baseAmount, int stars)
    {
        float amount = Game.Config<LevelPricesRemoteConfig>().StarRewardModifiers.Take(stars + 1).LastOrDefault(1) * baseAmount;
        return MUtils.RoundToPrecision((int)amount, RewardRounding, MUtils.RoundingDirection.Up);
    }

    public static Currency ModifyCurrencyByStars(Currency baseCurrency, int stars) => new(baseCurrency.Type, ModifyAmountByStars(baseCurrency.Amount, stars));

    /// <summary>Multiplies money according to the number of stars. Returns other rewards unchanged.</summary>
    public static Reward ModifyRewardByStars(Reward reward, int stars) => reward is RewardCurrency currency
        ? new RewardCurrency(ModifyCurrencyByStars(currency.ToCurrency(), stars)) { Tier = currency.Tier, Guid = currency.Guid, IgnoreClaiming = currency.IgnoreClaiming }
        : reward;

    static LevelData AddLevelData(string id)
    {
        var data = new LevelData { Id = id, State = IsUnlockedByDefault(id) ? MapLockState.Unlocked : MapLockState.Locked };
        Records.Add(data);
        return data;
    }

    static bool IsUnlockedByDefault(string? id) => Infos.Find(level => level.Id == id)?.DefaultLevelState == LevelState.Unlocked;
}
