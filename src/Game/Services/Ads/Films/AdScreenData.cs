using Mirevale.Economy.Products;

namespace Mirevale.Services.Ads.Films;

public class AdScreenData : IContainerData
{
    public AdFilm Film;
    public ProductInfo Product;

    /// <summary>Whether the player already owns the product. Only true if they own everything ads can show.</summary>
    public bool IsOwned;

    public float Seconds;   // the length of the ad
}
