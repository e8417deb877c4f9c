using Korvo.Stats;
using Mirevale.Data.Records;
using Mirevale.Data.Saving;
using Mirevale.Economy.Prices;
using Mirevale.Progression.Statistics;

namespace Mirevale.Progression.Levels;

/// <summary>What the player has reached in the game's own levels.</summary>
public class LevelManager
{
    /// <summary>Rewards go up to the next multiple of it.</summary>
    const int RewardRounding = 50;

    public static LevelManager Inst;

    readonly SavedIndex<LevelData> _index = new(static level => level.Id);
    readonly EngineLogger _log = new("LevelManager");

    /// <summary>The best of every level. Campaigns and minigames don't count.</summary>
    public int TotalStars
    {
        get
        {
            int stars = 0;
            foreach (LevelInfo level in Infos)
                if (level.TypeInfo.IsMain)
                    stars += GetLevelData(level.Id).BestStars;
            return stars;
        }
    }

    /// <summary>All wins, also those of the same level.</summary>
    public int TotalLevelsCompleted => Records.Sum(static level => level.Wins);

    public int UniqueLevelsCompleted => Records.Count(static level => level.Wins > 0);

    static List<LevelInfo> Infos => Game.contentManager.LevelInfos;

    static List<LevelData> Records => Game.Data.Gameplay.Levels;

    /// <summary>Also opens what a player met as locked and is open from the start by now.</summary>
    public void Init()
    {
        Inst = this;
        foreach (LevelData level in Records)
            if (IsOpenFromStart(level.Id))
                UnlockMap(level);
    }

    /// <summary>Made when it is first asked for, also for a level that the game doesn't have.</summary>
    public LevelData GetLevelData(string id) => _index.Find(Records, id) ?? AddLevelData(id);

    /// <summary>The same of another save.</summary>
    public static int StarsOf(GameplayData save) => save.Levels.Where(static data => Infos.Exists(info => info.Id == data.Id && info.TypeInfo.IsMain)).Sum(static data => data.BestStars);

    public LevelInfo? GetLevelInfoByLevelId(string id)
    {
        LevelInfo? info = Infos.Find(level => level.Id == id);
        if (info == null)
            _log.Error($"Can't find level with id '{id}'");
        return info;
    }

    public LevelInfo? GetLevelInfoBySceneName(string sceneName) => GetLevelInfoByLevelId(sceneName);

    public int LevelCompletesByDifficulty(string difficultyId) =>
        Infos.Count(level => level.difficulty?.Id == difficultyId && level.TypeInfo.IsMain && GetLevelData(level.Id).Wins > 0);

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

    /// <summary>What a win with so many stars pays. Where a server's settings name fewer, the last one counts.</summary>
    public static int ModifyAmountByStars(int baseAmount, int stars)
    {
        float amount = Game.Config<LevelPricesRemoteConfig>().StarRewardModifiers.Take(stars + 1).LastOrDefault(1) * baseAmount;
        return MUtils.RoundToPrecision((int)amount, RewardRounding, MUtils.RoundingDirection.Up);
    }

    public static Currency ModifyCurrencyByStars(Currency baseCurrency, int stars) => new(baseCurrency.Type, ModifyAmountByStars(baseCurrency.Amount, stars));

    /// <summary>Stars make currencies more, and nothing else.</summary>
    public static Reward ModifyRewardByStars(Reward reward, int stars) => reward is RewardCurrency currency
        ? new RewardCurrency(ModifyCurrencyByStars(currency.ToCurrency(), stars)) { Tier = currency.Tier, Guid = currency.Guid, IgnoreClaiming = currency.IgnoreClaiming }
        : reward;

    static LevelData AddLevelData(string id)
    {
        var data = new LevelData { Id = id, State = IsOpenFromStart(id) ? MapLockState.Unlocked : MapLockState.Locked };
        Records.Add(data);
        return data;
    }

    static bool IsOpenFromStart(string? id) => Infos.Find(level => level.Id == id)?.DefaultLevelState == LevelState.Unlocked;
}
