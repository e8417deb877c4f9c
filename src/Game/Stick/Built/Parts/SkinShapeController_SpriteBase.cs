namespace Mirevale.Stick.Built.Parts;

/// <summary>Draws a square, circle or capsule with the sprite from its template.</summary>
public class SkinShapeController_SpriteBase<TShape> : SkinShapeController<TShape> where TShape : SkinShape
{
    public SpriteVisual SpriteRend, Outline;

    public override void Apply()
    {
        base.Apply();
        ApplyColors(SpriteRend, Outline);
        Vector2 size = Vector2.Max(Vector2.Abs(SpriteRend.LocalBounds.Size * ShapeModel!.Scale), new(MinSize));
        Outline.Object.Scale = Vector2.One + new Vector2(2 * OutlineWidth) / size;
    }
}
