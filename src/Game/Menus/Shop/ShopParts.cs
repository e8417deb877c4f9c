namespace Mirevale.Menus.Shop;

/// <summary>UI parts used only in the shop.</summary>
static class ShopParts
{
    /// <summary>Creates a background that stretches to any size.</summary>
    public static Image CreateBackground(string name) => new() { Sprite = Assets.Get<Sprite>("Menus/shop#" + name), Mode = ImageMode.Sliced };

    /// <summary>Creates a mark that overlaps the top right corner of a card.</summary>
    public static SceneObject CreateMark(string name, float size)
    {
        UiRect rect = UiRect.At(Anchor.TopRight, new(size), new(-10, -10));
        rect.Pivot = Anchor.Center;
        return new(name, active: false) { rect.Floating(), new Image { Sprite = Assets.Get<Sprite>("Menus/shop#" + name), CatchesPointer = false } };
    }
}
