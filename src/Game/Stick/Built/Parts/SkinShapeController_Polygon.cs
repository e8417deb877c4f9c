namespace Mirevale.Stick.Built.Parts;

/// <summary>Draws a polygon with the mesh from its template.</summary>
public class SkinShapeController_Polygon : SkinShapeController<SkinShape_Polygon>
{
    public MeshVisual MeshRend;
    public LineVisual Outline;   // along the edge of the mesh

    public override void Apply()
    {
        base.Apply();
        ApplyColors(MeshRend, Outline);
        Outline.Width = 2 * OutlineWidth / MathF.Max(MinSize, MathF.Sqrt(MathF.Abs(ShapeModel!.Scale.X * ShapeModel.Scale.Y)));   // divided by the scale, because lines are scaled with their object
    }
}
