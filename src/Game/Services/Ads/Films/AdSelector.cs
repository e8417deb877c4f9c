using Mirevale.Economy.Products;
using Mirevale.Economy.Store;

namespace Mirevale.Services.Ads.Films;

/// <summary>Draws film and star by chance, neither of them twice in a row.</summary>
static class AdSelector
{
    static string _lastLine = "";
    static ProductInfo? _lastProduct;

    /// <summary>The star is something from the shop that the player doesn't have yet.</summary>
    public static AdScreenData CreateNext(float seconds)
    {
        List<ProductInfo> products = Game.contentManager.AllProductsInfo.FindAll(static product => product.DisplayInShop), lockedProducts = products.FindAll(IsLocked);
        List<AdFilm> all = Assets.All<AdFilm>(AdFilm.Folder), films = all.FindAll(film => lockedProducts.Exists(film.CanFeature));
        bool isOwned = films.Count == 0;
        if (isOwned)
            (films, lockedProducts) = (all, products);
        _lastLine = PickDifferent([.. films.Select(static film => film.Line).Distinct()], _lastLine);
        AdFilm film = MRandom.GetRandom(films.FindAll(static film => film.Line == _lastLine));
        _lastProduct = PickDifferent(lockedProducts.FindAll(film.CanFeature), _lastProduct);
        return new() { Film = film, Product = _lastProduct, IsOwned = isOwned, Seconds = seconds };
    }

    /// <summary>The last one again only if there is no other.</summary>
    static T PickDifferent<T>(List<T> all, T? last) where T : class => MRandom.GetRandom(all.Count > 1 ? all.FindAll(one => one != last) : all);

    static bool IsLocked(ProductInfo product) => Game.DataController.GetProductData(product.ProductId) is not { State: ShopProductState.Unlocked };
}
