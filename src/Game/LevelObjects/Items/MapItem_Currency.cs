using Mirevale.Economy;

namespace Mirevale.LevelObjects.Items;

public class MapItem_Currency : MapItem
{
    public Currency Currency;

    protected override string GainLabel => $"+{Currency.Amount}";

    protected override void OnCollect() => EconomyManager.Inst.Add(Currency);
}
