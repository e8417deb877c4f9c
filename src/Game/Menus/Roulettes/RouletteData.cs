using Mirevale.Economy.Products;

namespace Mirevale.Menus.Roulettes;

public class RouletteData
{
    /// <summary>The first is the one that wins.</summary>
    public List<RouletteItem> Items = [];

    public RouletteConfig Config;

    /// <summary>They are covered until it spins.</summary>
    public bool AreItemsHidden;

    /// <summary>Called when it has stopped.</summary>
    public Action? Callback;
}
