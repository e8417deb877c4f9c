namespace Mirevale.Stick.Built.Parts;

/// <summary>Draws a shape with a dark outline. Outlines are drawn behind all shapes on the same layer, so overlapping shapes share a single outline.</summary>
public abstract class SkinShapeController<TShape> : SkinPartController where TShape : SkinShape
{
    protected const float OutlineWidth = 0.04f;   // metres, regardless of the shape's scale
    protected const float MinSize = 0.01f;   // avoids division by zero for shapes scaled down to nothing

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
