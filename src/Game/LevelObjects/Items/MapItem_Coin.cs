using Mirevale.Economy;
using Mirevale.Gameplay;

namespace Mirevale.LevelObjects.Items;

/// <summary>Is worth what the rules of the level say.</summary>
public class MapItem_Coin : MapItem_Currency
{
    public MapItem_Coin() => Currency = Worth;

    static Currency Worth => new(CurrencyType.Money, GameSystem.Rules.CoinWorth);

    /// <summary>Those of the pool go from level to level.</summary>
    protected override void OnEnabled() => Currency = Worth;
}
