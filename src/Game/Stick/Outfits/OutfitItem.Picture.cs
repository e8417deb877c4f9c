namespace Mirevale.Stick.Outfits;

/// <summary>Draws clothes in the UI.</summary>
public partial class OutfitItem
{
    /// <summary>Adds an image of the clothes as they are currently worn, centred on this item.</summary>
    public SceneObject EquipUIImage(SceneObject parent)
    {
        var visuals = new List<SpriteVisual>();
        CollectSprites(visuals);
        SceneObject copy = parent.Add(new SceneObject($"UIGenerated [{Object.Name}]") { UiRect.At(Anchor.Center, Vector2.One) });
        foreach (SpriteVisual visual in visuals.Where(static visual => visual.Enabled).Distinct().OrderBy(static visual => visual.Order))
            copy.Add(CreateUICopy(visual));
        return copy;
    }

    void CollectSprites(List<SpriteVisual> visuals)
    {
        visuals.AddRange(GetAllInChildren<SpriteVisual>());
        foreach (OutfitItem item in OtherLimbItems)
            item.CollectSprites(visuals);
    }

    SceneObject CreateUICopy(SpriteVisual visual)
    {
        (SceneObject original, Sprite sprite) = (visual.Object, visual.Sprite!);
        UiRect rect = UiRect.At(Anchor.Center, sprite.Size);
        rect.Pivot = sprite.Pivot / sprite.Size;
        return new(original.Name, (original.Position - Object.Position) * Sprite.UnitsPerMetre, original.Angle, original.WorldScale, original.Mirrored)
        {
            rect, new Image { Sprite = sprite, Color = visual.Color, CatchesPointer = false },
        };
    }
}
