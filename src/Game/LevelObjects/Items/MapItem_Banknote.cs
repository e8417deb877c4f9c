using Mirevale.Gameplay;

namespace Mirevale.LevelObjects.Items;

/// <summary>Is worth what the rules of the level say.</summary>
public class MapItem_Banknote : MapItem_Currency
{
    public MapItem_Banknote() => Currency = Worth;

    static Currency Worth => new(CurrencyType.Money, GameSystem.Rules.BanknoteWorth);

    /// <summary>Those of the pool go from level to level.</summary>
    protected override void OnEnabled() => Currency = Worth;
}
