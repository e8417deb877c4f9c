using Mirevale.Economy.Products;
using Mirevale.Economy.Store;

namespace Mirevale.Services.Ads.Films;

/// <summary>Chooses random ads and products without repeating the previous ones.</summary>
static class AdSelector
{
    static string _lastSlogan = "";
    static ProductInfo? _lastProduct;

    /// <summary>Creates the next ad. Prefers products the player doesn't own yet.</summary>
    public static AdScreenData CreateNext(float seconds)
    {
        List<ProductInfo> products = Game.contentManager.AllProductsInfo.FindAll(static product => product.DisplayInShop), eligibleProducts = products.FindAll(IsLocked);
        List<AdFilm> candidates = Assets.All<AdFilm>(AdFilm.Folder), films = candidates.FindAll(film => eligibleProducts.Exists(film.CanFeature));
        bool isOwned = films.Count == 0;
        if (isOwned)
            (films, eligibleProducts) = (candidates, products);
        _lastSlogan = PickDifferent([.. films.Select(static film => film.SloganKey).Distinct()], _lastSlogan);
        AdFilm film = MRandom.GetRandom(films.FindAll(static film => film.SloganKey == _lastSlogan));
        _lastProduct = PickDifferent(eligibleProducts.FindAll(film.CanFeature), _lastProduct);
        return new() { Film = film, Product = _lastProduct, IsOwned = isOwned, Seconds = seconds };
    }

    /// <summary>Returns a random candidate other than the previous one, if possible.</summary>
    static T PickDifferent<T>(List<T> candidates, T? previous) where T : class => MRandom.GetRandom(candidates.Count > 1 ? candidates.FindAll(candidate => candidate != previous) : candidates);

    static bool IsLocked(ProductInfo product) => Game.DataController.GetProductData(product.ProductId) is not { State: ShopProductState.Unlocked };
}
