namespace Mirevale.Stick.Outfits;

/// <summary>Clothes in an interface.</summary>
public partial class OutfitItem
{
    /// <summary>Puts a picture of it there, as it hangs on its limbs just now. Its own place is in the middle.</summary>
    public SceneObject EquipUIImage(SceneObject rectT)
    {
        var pictures = new List<SpriteVisual>();
        CollectSprites(pictures);
        SceneObject copy = rectT.Add(new SceneObject($"UIGenerated [{Object.Name}]") { UiRect.At(Anchor.Center, Vector2.One) });
        foreach (SpriteVisual picture in pictures.Where(static picture => picture.Enabled).Distinct().OrderBy(static picture => picture.Order))
            copy.Add(CreateUICopy(picture));
        return copy;
    }

    void CollectSprites(List<SpriteVisual> pictures)
    {
        pictures.AddRange(GetAllInChildren<SpriteVisual>());
        foreach (OutfitItem item in OtherItems)
            item.CollectSprites(pictures);
    }

    SceneObject CreateUICopy(SpriteVisual picture)
    {
        (SceneObject drawn, Sprite sprite) = (picture.Object, picture.Sprite!);
        UiRect rect = UiRect.At(Anchor.Center, sprite.Size);
        rect.Pivot = sprite.Pivot / sprite.Size;
        return new(drawn.Name, (drawn.Position - Object.Position) * Sprite.UnitsPerMetre, drawn.Angle, drawn.WorldScale, drawn.Mirrored)
        {
            rect, new Image { Sprite = sprite, Color = picture.Color, CatchesPointer = false },
        };
    }
}
