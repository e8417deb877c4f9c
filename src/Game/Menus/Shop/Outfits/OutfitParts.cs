namespace Mirevale.Menus.Shop.Outfits;

/// <summary>What is drawn only for outfits of his own.</summary>
static class OutfitParts
{
    public static Sprite Sprite(string name) => Assets.Get<Sprite>("Menus/outfits#" + name)!;

    /// <summary>A ground that stretches.</summary>
    public static Image Plate(string name) => new() { Sprite = Sprite(name), Mode = ImageMode.Sliced };
}
