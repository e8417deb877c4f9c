namespace Mirevale.Stick.Built.Parts;

/// <summary>Draws a shape with a rim of ink. The rims of a layer lie behind all its shapes, so that these have one outline together.</summary>
public abstract class SkinShapeController<TShape> : SkinPartController where TShape : SkinShape
{
    /// <summary>In metres, however large the shape is.</summary>
    protected const float OutlineWidth = 0.04f;

    /// <summary>A shape scaled to nothing still has a rim.</summary>
    protected const float MinSize = 0.01f;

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
