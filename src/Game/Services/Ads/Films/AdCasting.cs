using Mirevale.Economy.Products;
using Mirevale.Economy.Store;

namespace Mirevale.Services.Ads.Films;

/// <summary>Draws film and star by chance, neither of them twice in a row.</summary>
static class AdCasting
{
    static string _lastLine = "";
    static ProductInfo? _lastStar;

    /// <summary>The star is something from the shop that the player doesn't have yet.</summary>
    public static AdScreenData Next(float seconds)
    {
        List<ProductInfo> stars = Game.contentManager.AllProductsInfo.FindAll(static product => product.DisplayInShop), wanted = stars.FindAll(IsWanted);
        List<AdFilm> all = Assets.All<AdFilm>(AdFilm.Folder), films = all.FindAll(film => wanted.Exists(film.CanStar));
        bool isOwned = films.Count == 0;
        if (isOwned)
            (films, wanted) = (all, stars);
        _lastLine = Another([.. films.Select(static film => film.Line).Distinct()], _lastLine);
        AdFilm film = MRandom.GetRandom(films.FindAll(static film => film.Line == _lastLine));
        _lastStar = Another(wanted.FindAll(film.CanStar), _lastStar);
        return new() { Film = film, Star = _lastStar, IsOwned = isOwned, Seconds = seconds };
    }

    /// <summary>The last one again only if there is no other.</summary>
    static T Another<T>(List<T> all, T? last) where T : class => MRandom.GetRandom(all.Count > 1 ? all.FindAll(one => one != last) : all);

    static bool IsWanted(ProductInfo product) => Game.DataController.GetProductData(product.ProductId) is not { State: ShopProductState.Unlocked };
}
