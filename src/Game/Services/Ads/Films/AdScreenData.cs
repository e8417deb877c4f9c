using Mirevale.Economy.Products;

namespace Mirevale.Services.Ads.Films;

public class AdScreenData : IContainerData
{
    public AdFilm Film;
    public ProductInfo Product;

    /// <summary>There was nothing left that the player lacks.</summary>
    public bool IsOwned;

    /// <summary>That it takes.</summary>
    public float Seconds;
}
