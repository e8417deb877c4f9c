using Korvo.Stats;
using Mirevale.Data.Records;
using Mirevale.Economy.Products;
using Mirevale.Economy.Store;

namespace Mirevale.Gameplay.Statistics;

/// <summary>Counts what the player does over the whole life of his save.</summary>
public class StatManager
{
    public static StatManager Instance;

    /// <summary>Gives the counter as it is now.</summary>
    public event Action<Stat>? OnStatChange;

    static List<Stat> Stats => Game.Data.Stats.Stats;

    public void Init()
    {
        Instance = this;
        CountPastPurchases();
        CountPastWins();
        AddStat(new BasicStat(EStat.GameEnters, 1));
    }

    /// <summary>Adds to the counter with the same id. Player-made maps don't count.</summary>
    public void AddStat(Stat stat)
    {
        if (!CanAddStat)
            return;
        int index = Stats.IndexOf(stat);
        if (index < 0)
            Stats.Add(stat);
        else
            Stats[index] = stat = Stats[index].Add(stat)!;
        OnStatChange?.Invoke(stat);
    }

    public Stat? FindStat(string id) => Stats.Find(stat => stat.Id == id);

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

    static bool CanAddStat => !GameSystem.IsCustomMap;

    /// <summary>For saves that are older than the counters.</summary>
    void CountPastPurchases()
    {
        foreach (ProductInfo product in Game.contentManager.AllProductsInfo.Where(static product => !product.IsUnlockedByDefault))
        {
            bool isOwned = Game.Data.Inventory.Products.Exists(data => data.ProductId == product.ProductId && data.State == ShopProductState.Unlocked);
            var purchase = new BuyProductIdStat(product.ProductId, 1);
            if (!isOwned || GetStat(purchase).Value > 0)
                continue;
            AddStat(new BasicStat(EStat.BuyProduct, 1));
            AddStat(purchase);
        }
    }

    void CountPastWins()
    {
        if (GetBasic(EStat.LevelComplete).Value > 0)
            return;
        foreach (LevelData level in Game.Data.Gameplay.Levels.Where(static level => level.Wins > 0))
        {
            AddStat(new BasicStat(EStat.UniqueLevelComplete, 1));
            AddStat(new BasicStat(EStat.LevelComplete, level.Wins));
        }
    }
}
