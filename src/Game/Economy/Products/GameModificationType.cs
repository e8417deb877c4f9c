namespace Mirevale.Economy.Products;

public enum GameModificationType
{
    None = 0,
    NoAds = 1,
    Premium = 2,
    CreativeMode = 3,
    NoAds2 = 4,
    Orbelle = 5,
}
