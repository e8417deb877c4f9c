namespace Korvo.Stats;

/// <summary>Everything the game counts over the lifetime of a save.</summary>
public enum EStat
{
    None = 0,
    DamageDeal = 1,
    DamageTake = 2,
    EnemyKill = 3,
    LevelComplete = 4,
    UniqueLevelComplete = 5,
    Trick = 6,
    BuyProduct = 7,
    BuyProductId = 8,
    Death = 9,
    AdWatch = 10,
    MoneyEarn = 11,
    MoneySpend = 12,
    MissionComplete = 13,
    PlaytimeSeconds = 14,
    GameEnters = 15,
    LootboxesOpened = 16,
}
