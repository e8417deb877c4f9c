using Mirevale.Gameplay;

namespace Mirevale.LevelObjects.Items;

/// <summary>A banknote whose value depends on the type of level.</summary>
public class MapItem_Banknote : MapItem_Currency
{
    public MapItem_Banknote() => Currency = Worth;

    static Currency Worth => new(CurrencyType.Money, GameSystem.Rules.BanknoteWorth);

    protected override void OnEnabled() => Currency = Worth;   // pooled banknotes can reappear in another type of level
}
