using Korvo.Stats;
using Mirevale.Data.Records;
using Mirevale.Data.Saving;
using Mirevale.Economy.Products;
using Mirevale.Economy.Store;
using Mirevale.Gameplay;

namespace Mirevale.Progression.Statistics;

/// <summary>Counts what the player does over the lifetime of their save.</summary>
public class StatManager
{
    public static StatManager Instance;

    /// <summary>Reused by <see cref="AddStat(EStat, int)"/> to avoid allocations, because a minigun can score dozens of hits a second.</summary>
    static readonly BasicStat[] Increments = [.. Enum.GetValues<EStat>().Select(static type => new BasicStat(type, 0))];

    readonly SavedIndex<Stat> _stats = new(static stat => stat.Id);

    /// <summary>Raised when a statistic changes, with its new value.</summary>
    public event Action<Stat>? OnStatChange;

    static List<Stat> Stats => Game.Data.Stats.Stats;

    public void Init()
    {
        Instance = this;
        if (GetBasic(EStat.GameEnters).Value == 0)
            CountPastPurchases();
        CountPastWins();
        AddStat(EStat.GameEnters, 1);
    }

    /// <summary>Adds to the statistic with the same ID. Some levels don't count the player's actions, only purchases and completed missions.</summary>
    public void AddStat(Stat stat)
    {
        if (!GameSystem.Rules.CountsTowardsGoals && stat is not BasicStat { Type: EStat.BuyProduct or EStat.BuyProductId or EStat.MoneySpend or EStat.MissionComplete })
            return;
        Stat? counter = FindStat(stat.Id);
        if (counter == null)
            Stats.Add(counter = stat.Clone());
        else
            counter.Increase(stat);
        OnStatChange?.Invoke(counter);
    }

    public void AddStat(EStat type, int value)
    {
        BasicStat increment = Increments[(int)type];
        increment.Value = value;
        AddStat(increment);
    }

    public Stat? FindStat(string id) => _stats.Find(Stats, id);

    /// <summary>Returns a statistic's current value, or 0 if nothing has been counted yet.</summary>
    public T GetStat<T>(T kind) where T : Stat
    {
        if (FindStat(kind.Id) is T stat)
            return stat;
        var zero = (T)kind.Clone();
        zero.Clear();
        return zero;
    }

    public BasicStat GetBasic(EStat type) => GetStat(new BasicStat(type, 0));

    /// <summary>Counts products the player already owns as purchases, for saves that are older than the statistics.</summary>
    void CountPastPurchases()
    {
        foreach (ProductInfo product in Game.contentManager.AllProductsInfo.Where(static product => !product.IsUnlockedByDefault))
        {
            bool isOwned = Game.Data.Inventory.Products.Exists(data => data.ProductId == product.ProductId && data.State == ShopProductState.Unlocked);
            var purchase = new BuyProductIdStat(product.ProductId, 1);
            if (!isOwned || GetStat(purchase).Value > 0)
                continue;
            AddStat(EStat.BuyProduct, 1);
            AddStat(purchase);
        }
    }

    void CountPastWins()
    {
        if (GetBasic(EStat.LevelComplete).Value > 0)
            return;
        foreach (LevelData level in Game.Data.Gameplay.Levels.Where(static level => level.Wins > 0))
        {
            AddStat(EStat.UniqueLevelComplete, 1);
            AddStat(EStat.LevelComplete, level.Wins);
        }
    }
}
