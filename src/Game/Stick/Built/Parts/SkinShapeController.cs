namespace Mirevale.Stick.Built.Parts;

/// <summary>Draws a shape with a dark outline. The outlines are behind all shapes of the same layer, so overlapping shapes share a single one.</summary>
public abstract class SkinShapeController<TShape> : SkinPartController where TShape : SkinShape
{
    protected const float OutlineWidth = 0.04f;   // metres, whatever the shape's scale
    protected const float MinSize = 0.01f;   // avoids dividing by 0 for shapes scaled down to nothing

    public TShape? ShapeModel { get; private set; }

    public override Type SkinPartModelType => typeof(TShape);

    public override void Init(SkinPartModel part)
    {
        base.Init(part);
        ShapeModel = (TShape)part;
    }

    protected void ApplyColors(Visual shape, Visual outline)
    {
        (shape.Color, shape.Order) = (ShapeModel!.Color, ShapeModel.Layer);
        (outline.Color, outline.Order, outline.SubOrder) = (Palette.Ink.Faded(ShapeModel.Color.A), ShapeModel.Layer, -1);
    }
}
