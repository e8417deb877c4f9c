using Mirevale.Economy.Products;

namespace Mirevale.Data.Content;

public class RarityInfo : DataAsset
{
    public Rarity Rarity;
    public Color Color;
}
