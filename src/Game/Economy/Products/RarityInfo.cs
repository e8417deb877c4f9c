namespace Mirevale.Economy.Products;

public class RarityInfo : DataAsset
{
    public Rarity Rarity;
    public Color Color;
}
