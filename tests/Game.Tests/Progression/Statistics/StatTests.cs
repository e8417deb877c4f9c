using Korvo.Stats;
using Mirevale.Economy.Products;
using Mirevale.Economy.Store;
using Mirevale.Gameplay.Tricks;
using Mirevale.Progression.Statistics;
using Mirevale.Tests.Ui.Screens;

namespace Mirevale.Tests.Progression.Statistics;

public class StatTests
{
    [Fact]
    public void Statistics_of_the_same_kind_are_added_up()
    {
        using Play play = Menu.Open();
        List<string> changes = [];
        StatManager.Instance.OnStatChange += stat => changes.Add($"{stat.Id} {((BasicStat)stat).Value}");
        StatManager.Instance.AddStat(new BasicStat(EStat.EnemyKill, 1));
        StatManager.Instance.AddStat(new BasicStat(EStat.EnemyKill, 2));
        StatManager.Instance.AddStat(new TypedStat<TrickType>(EStat.Trick, TrickType.FrontFlip, 1));
        StatManager.Instance.AddStat(new TypedStat<TrickType>(EStat.Trick, TrickType.BackFlip, 1));
        Assert.Equal(["EnemyKill 1", "EnemyKill 3", "Trick_FrontFlip 1", "Trick_BackFlip 1"], changes);
        Assert.Equal(3, StatManager.Instance.GetBasic(EStat.EnemyKill).Value);
        Assert.Equal(0, StatManager.Instance.GetBasic(EStat.Death).Value);
        Assert.Null(StatManager.Instance.FindStat("Death"));
    }

    [Fact]
    public void Purchases_and_wins_in_old_saves_are_counted_once()
    {
        using Play play = Menu.Open();
        Game.Data.Stats.Stats.Clear();
        Game.Data.Gameplay.Levels.AddRange([new() { Id = "A", Wins = 3 }, new() { Id = "B", Wins = 1 }, new() { Id = "C" }]);
        Game.contentManager.AllProductsInfo.AddRange([new StuntInfoSO { Name = "Dive" }, new StuntInfoSO { Name = "Gift" }]);
        Game.Data.Inventory.Products.Add(new() { ProductId = "Dive", State = ShopProductState.Unlocked });
        StatManager.Instance.Init();
        Game.Data.Inventory.Products.Add(new() { ProductId = "Gift", State = ShopProductState.Unlocked });   // from a lootbox, so it doesn't count as a purchase
        StatManager.Instance.Init();
        Assert.Equal(
            ["BuyProduct 1", "BuyProductId_Dive 1", "GameEnters 2", "LevelComplete 4", "UniqueLevelComplete 2"],
            Game.Data.Stats.Stats.Select(stat => $"{stat.Id} {((BasicStat)stat).Value}").Order());
    }
}
