using Mirevale.Economy.Products;
using Mirevale.Economy.Store;
using Mirevale.Stick.Skins;

namespace Mirevale.Services.Ads.Films;

/// <summary>Draws film and star by chance, neither of them twice in a row.</summary>
static class AdCasting
{
    static string _lastLine = "";
    static ProductInfo? _lastStar;

    /// <summary>The star is something from the shop that the player doesn't have yet.</summary>
    public static AdScreenData Next(float seconds)
    {
        List<AdFilm> films = Assets.All<AdFilm>(AdFilm.Folder);
        string[] lines = [.. films.Select(static film => film.Line).Distinct()];
        _lastLine = MRandom.GetRandom([.. lines.Where(static line => line != _lastLine).DefaultIfEmpty(_lastLine)]);
        AdFilm film = MRandom.GetRandom(films.FindAll(static film => film.Line == _lastLine));
        List<ProductInfo> stars = Game.contentManager.AllProductsInfo.FindAll(product => product.DisplayInShop && CanPlay(product, film)), wanted = stars.FindAll(IsWanted);
        bool isOwned = wanted.Count == 0;
        List<ProductInfo> others = (isOwned ? stars : wanted).FindAll(static star => star != _lastStar);
        _lastStar = MRandom.GetRandom(others.Count > 0 ? others : stars);
        return new() { Film = film, Star = _lastStar, IsOwned = isOwned, Seconds = seconds };
    }

    static bool CanPlay(ProductInfo product, AdFilm film) => film.Weapons.Count == 0 ? product is SkinInfo : product is WeaponInfo && film.Weapons.Contains(product.Name);

    static bool IsWanted(ProductInfo product) => Game.DataController.GetProductData(product.ProductId) is not { State: ShopProductState.Unlocked };
}
