using Mirevale.Economy.Products;

namespace Mirevale.Menus.Roulettes;

public class RouletteData
{
    public List<RouletteItem> Items = [];   // the first one wins
    public RouletteConfig Config;
    public bool AreItemsHidden;   // covers the items until the roulette spins
    public Action? Callback;   // called when the roulette has stopped
}
