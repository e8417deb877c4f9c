namespace Mirevale.Menus.Shop.Outfits;

/// <summary>UI parts used only for outfits.</summary>
static class OutfitParts
{
    public static Sprite GetSprite(string name) => Assets.Get<Sprite>("Menus/outfits#" + name)!;

    /// <summary>Creates a background that stretches to any size.</summary>
    public static Image CreateBackground(string name) => new() { Sprite = GetSprite(name), Mode = ImageMode.Sliced };
}
