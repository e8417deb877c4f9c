using Korvo.Stats;
using Mirevale.Data.Records;
using Mirevale.Data.Saving;
using Mirevale.Economy.Products;
using Mirevale.Economy.Store;
using Mirevale.Gameplay;

namespace Mirevale.Progression.Statistics;

/// <summary>Counts what the player does over the whole life of his save.</summary>
public class StatManager
{
    public static StatManager Instance;

    /// <summary>One for each plain counter, used again and again: a minigun counts dozens of hits a second.</summary>
    static readonly BasicStat[] Increases = [.. Enum.GetValues<EStat>().Select(static type => new BasicStat(type, 0))];

    readonly SavedIndex<Stat> _stats = new(static stat => stat.Id);

    /// <summary>Gives the counter as it is now.</summary>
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

    /// <summary>Adds to the counter with the same id. What he buys counts wherever the shop is open, as does the mission that is completed by it.</summary>
    public void AddStat(Stat stat)
    {
        if (!GameSystem.Rules.CountsDeeds && stat is not BasicStat { Type: EStat.BuyProduct or EStat.BuyProductId or EStat.MoneySpend or EStat.MissionComplete })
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
        BasicStat increase = Increases[(int)type];
        increase.Value = value;
        AddStat(increase);
    }

    public Stat? FindStat(string id) => _stats.Find(Stats, id);

    /// <summary>One that has counted nothing yet is at 0, and isn't saved.</summary>
    public T GetStat<T>(T kind) where T : Stat
    {
        if (FindStat(kind.Id) is T stat)
            return stat;
        var none = (T)kind.Clone();
        none.Clear();
        return none;
    }

    public BasicStat GetBasic(EStat type) => GetStat(new BasicStat(type, 0));

    /// <summary>For saves that are older than the counters. Later, what he owns and didn't buy came from a box or by a deed.</summary>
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
