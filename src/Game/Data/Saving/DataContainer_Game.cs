using Korvo.Stats;
using Mirevale.Data.Records;
using Mirevale.Economy.Store;

namespace Mirevale.Data.Saving;

/// <summary>The player's progress.</summary>
public class DataContainer_Game : DataContainer
{
    public PlayerData Player = new();
    public MetaData Meta = new();
    public StoreData Store = new();
    public SettingsData Settings = new();
    public InventoryData Inventory = new();
    public StatsData Stats = new();
    public GameplayData Gameplay = new();
    public OtherData Other = new();
    public MissionsData Missions = new();
    public ContentData Content = new();

    /// <summary>Returns whether the save contains anything the player would miss. Ignores what everyone gets, such as the tutorial's rewards.</summary>
    public bool HasProgress() => Gameplay.Levels.Exists(static level => level is { Wins: > 0, Id: not Game.TutorialScene })
        || Gameplay.OnlineLevels.Exists(static level => level.Wins > 0)
        || Inventory.Currencies.Exists(static currency => currency is { Type: CurrencyType.Gems, Amount: > 0 })
        || Inventory.CustomSkins.Exists(static skin => skin.CanRemove || skin.Data.IsCustom)
        || Stats.Stats.Exists(static stat => stat is BasicStat { Type: EStat.BuyProduct, Value: > 0 });

    /// <summary>Returns whether this save includes everything from another one that players can't lose: wins and stars, except in players' maps, and products. Later versions of a save always do.</summary>
    public bool IncludesProgressOf(DataContainer_Game other) => other.Gameplay.Levels.TrueForAll(level => level.Wins == 0
            || Gameplay.Levels.Exists(own => own.Id == level.Id && own.Wins >= level.Wins && own.BestStars >= level.BestStars))
        && other.Inventory.Products.TrueForAll(product => product.State != ShopProductState.Unlocked
            || Inventory.Products.Exists(own => own.ProductId == product.ProductId && own.State == ShopProductState.Unlocked)
            || Game.contentManager.GetProductInfo(product.ProductId!) is not { IsUnlockedByDefault: false, UnlockRequirement: null });   // the game unlocks these itself, so a later version may not have them yet
}
