namespace Mirevale.Menus.Shop;

/// <summary>What is drawn only in the shop.</summary>
static class ShopParts
{
    /// <summary>A ground that stretches.</summary>
    public static Image Plate(string name) => new() { Sprite = Assets.Get<Sprite>("Menus/shop#" + name), Mode = ImageMode.Sliced };

    /// <summary>Hangs over the upper right corner of a card.</summary>
    public static SceneObject Mark(string name, float size)
    {
        UiRect rect = UiRect.At(Anchor.TopRight, new(size), new(-10, -10));
        rect.Pivot = Anchor.Center;
        return new(name, active: false) { rect.Floating(), new Image { Sprite = Assets.Get<Sprite>("Menus/shop#" + name), CatchesPointer = false } };
    }
}
