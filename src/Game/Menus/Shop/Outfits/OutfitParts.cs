namespace Mirevale.Menus.Shop.Outfits;

/// <summary>Parts used only for the player's own outfits.</summary>
static class OutfitParts
{
    public static Sprite Sprite(string name) => Assets.Get<Sprite>("Menus/outfits#" + name)!;

    /// <summary>Creates a background that can stretch to any size.</summary>
    public static Image Plate(string name) => new() { Sprite = Sprite(name), Mode = ImageMode.Sliced };
}
